import { PageSize } from 'orvik-app-basic-module/list';
import { BillReview } from '@/net/services';
import { StationList } from './StationList';

test.each([
  [PageSize.usual - 1, true],
  [0, false],
])('a page with %i of the many stations that are counted is followed by another: %s', async (length, hasMore) => {
  const station = (_: unknown, stationId: number) => ({ stationId, isStop: 0, status: 1 }) as never;
  const items = Array.from({ length }, station);
  const ask = jest
    .spyOn(BillReview.getOilCardService(), 'getStations')
    .mockClear()
    .mockResolvedValue({ items, totalCount: 3 * PageSize.usual });
  const list = new StationList({ defaultFuelName: '' });
  list.start();
  await new Promise((resolve) => setTimeout(resolve));
  expect([list.rows.length, list.hasMore]).toEqual([length, hasMore]);
  expect(ask).toHaveBeenCalledTimes(1);
});
