import type { OilConsumeItem } from '@/model/api';
import { BillReview } from '@/net/services';
import { PaymentFinder } from './PaymentFinder';
import type { FuelOrder } from './payments';

const order = { cardNum: '88', itemData: { stationName: '郭店加油站' } } as FuelOrder;
const paid = (orderId: string, stationName = '郭店加油站') => ({ orderId, stationName, amount: 97 }) as OilConsumeItem;

test.each([
  ['has a new payment', ['old'], [paid('new'), paid('old')], 'new'],
  ['has none', ['old'], [paid('old')], ''],
  ['has one under another name', ['old'], [paid('new', '郭店站'), paid('old')], undefined],
  ['could not be read before', undefined, [paid('new')], undefined],
])('a ledger that %s', async (_what, earlier, items, found) => {
  const ledger = jest.spyOn(BillReview.getOilCardService(), 'getOilCardConsumeList').mockResolvedValue({ items });
  if (!earlier) ledger.mockRejectedValueOnce([]);
  expect(await new PaymentFinder(order, (amount) => amount === 97, earlier).find()).toBe(found);
});
