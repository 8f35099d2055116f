import { ApiTokenService } from 'orvik-app-basic-module';
import { BillReview } from '@/net/services';
import { unknownPlace } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { GoodsList } from './GoodsList';
import { HistoryList } from './HistoryList';

const answers = () => new Promise((have) => setTimeout(have, 10));

test.each([
  ['distance', 'drives on', 2, 0],
  ['distance', 'stands still, while some are taken and others published', 0, 1],
  ['none', 'stands still, while some are taken', 0, 1],
] as const)('sorted by %s, a driver who %s misses no goods', async (orderType, _name, kilometres, taken) => {
  // The nearest first, before him and behind.
  let goods = Array.from({ length: 25 }, (_, rank) => ({ id: String(rank), at: rank % 2 ? rank : -rank }));
  let at = 0;
  jest
    .spyOn(ThreeRetry, 'knownPosition')
    .mockImplementation(async () => ({ ...unknownPlace, longitude: 117 + at / 100, latitude: 36 }));
  jest
    .spyOn(BillReview.getScrambleService(), 'getScrambleList')
    .mockImplementation(async ({ driverLongitude, skipCount, maxResultCount }) => {
      const distanceTo = (one: { at: number }) => Math.abs(117 + one.at / 100 - Number(driverLongitude));
      const byDistance = (one: { at: number }, other: { at: number }) => distanceTo(one) - distanceTo(other);
      const sorted = orderType === 'distance' ? goods.toSorted(byDistance) : goods;
      const from = Number(skipCount);
      // The platform does not count them.
      return { totalCount: 0, items: sorted.slice(from, from + Number(maxResultCount)) };
    });
  const list = new GoodsList();
  list.setFilter({ orderType });
  list.start();
  await answers();
  for (let page = 1; page < 3; page++) {
    at += kilometres;
    goods = [...goods.slice(taken), ...goods.slice(0, taken).map(({ id }) => ({ id: `after ${id}`, at: 99 }))];
    list.reachEnd();
    await answers();
  }
  const shown = list.rows.map(({ id }) => id);
  expect(goods.filter(({ id }) => !shown.includes(id))).toEqual([]);
});

test('of goods that are sorted by time, a further page says how far they are from where the driver is by then', async () => {
  const locate = jest.spyOn(ThreeRetry, 'knownPosition').mockResolvedValue({ ...unknownPlace, longitude: 117 });
  const ask = jest.spyOn(BillReview.getScrambleService(), 'getScrambleList');
  ask.mockResolvedValue({ items: Array.from({ length: 10 }, (_, rank) => ({ id: String(rank) })) });
  const list = new GoodsList();
  list.setFilter({ orderType: 'none' });
  list.start();
  await answers();
  locate.mockResolvedValue({ ...unknownPlace, longitude: 118 });
  list.reachEnd();
  await answers();
  expect(ask).toHaveBeenLastCalledWith(expect.objectContaining({ driverLongitude: 118, skipCount: 7 }));
});

test.each([
  ['goods', () => new GoodsList(), 'getScrambleList'],
  ['his grabs', () => new HistoryList('second'), 'getScrambleHistoryList'],
] as const)('a driver finds %s by the code of an order in small letters', async (_name, make, endpoint) => {
  jest.spyOn(ApiTokenService, 'getToken').mockReturnValue('token');
  const search = jest.spyOn(BillReview.getScrambleService(), endpoint).mockResolvedValue({ items: [] });
  const list = make();
  list.start();
  list.search('hy88000001 ');
  await answers();
  expect(search).toHaveBeenLastCalledWith(expect.objectContaining({ queryKey: 'HY88000001' }));
});
