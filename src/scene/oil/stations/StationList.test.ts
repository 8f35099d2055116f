import { PageSize } from 'orvik-app-basic-module/list';
import { BillReview } from '@/net/services';
import { unknownPlace } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { StationList } from './StationList';

const answers = () => new Promise((have) => setTimeout(have));

/** A list of which each page holds so many stations, though the platform counts three full ones. */
async function listOf(length: number) {
  const items = Array.from({ length }, (_, stationId) => ({ stationId, isStop: 0, status: 1 }) as never);
  const ask = jest
    .spyOn(BillReview.getOilCardService(), 'getStations')
    .mockClear()
    .mockResolvedValue({ items, totalCount: 3 * PageSize.usual });
  const list = new StationList({ defaultFuelName: '' });
  list.start();
  await answers();
  return { list, ask };
}

test.each([
  [PageSize.usual - 1, true],
  [0, false],
])('a page with %i of the many stations that are counted is followed by another: %s', async (length, hasMore) => {
  const { list, ask } = await listOf(length);
  expect([list.rows.length, list.hasMore]).toEqual([length, hasMore]);
  expect(ask).toHaveBeenCalledTimes(1);
});

test('a driver who has driven on finds the stations around him once the list is asked for anew', async () => {
  const longitudes = [117.1, 114.3];
  jest
    .spyOn(ThreeRetry, 'knownPosition')
    .mockImplementation(async () => ({ ...unknownPlace, longitude: longitudes.shift() }));
  const { list, ask } = await listOf(PageSize.usual);
  for (const step of [list.reachEnd, list.refresh]) {
    step();
    await answers();
  }
  expect(ask.mock.calls.map(([asked]) => asked?.driverLongitude)).toEqual([117.1, 117.1, 114.3]);
});

test('the stations around a driver show at once, though hardly any other of thousands is in service', async () => {
  const { ask } = await listOf(0);
  ask.mockClear().mockImplementation(async (asked) => {
    const start = Number(asked?.skipCount);
    const stationAt = (place: number) => ({ stationId: start + place, isStop: start + place < 3 ? 0 : 1, status: 1 });
    return {
      items: Array.from({ length: start < 5000 ? PageSize.usual : 0 }, (_, place) => stationAt(place) as never),
    };
  });
  const list = new StationList({ defaultFuelName: '' });
  list.start();
  await answers();
  expect([list.rows.length, ask.mock.calls.length]).toEqual([3, 1]);
  list.reachEnd();
  await answers();
  expect(list.hasMore).toBe(false);
  expect(ask.mock.calls.length).toBeLessThan(50);
});
