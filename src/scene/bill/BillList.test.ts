import { runInAction } from 'mobx';
import type { PayerAccountItem, ReceiveMoneyItem, SettleTotals } from '@/model/api';
import { BillReview } from '@/net/services';
import { session } from '@/shell/base/session';
import { DriverAuthStore } from '@/stores/certification/certification';
import { BillList, waybillsOf } from './BillList';

const settlements = BillReview.getSettleAccountService();
const owed = (totalMoney: number) => ({ totalMoney, consignmentCount: 1 });
const settled = () => new Promise((resolve) => setTimeout(resolve, 10));

/** A certified driver's list, of which the first load has come, and what ends it. */
async function listOf(payers: readonly PayerAccountItem[]) {
  jest.spyOn(settlements, 'getDriverAppPayerAccountList').mockImplementation(async () => ({ items: [...payers] }));
  jest.spyOn(settlements, 'getDriverAppTotalMoney').mockResolvedValue(owed(50));
  jest.spyOn(settlements, 'getDriverAppSettleAccountList').mockResolvedValue({ items: [] });
  session.begin('token');
  runInAction(() => Object.assign(DriverAuthStore, { record: { id: 'he', auditState: 'audited' } }));
  const list = new BillList();
  const end = list.start();
  await settled();
  return { list, end };
}

test.each<[string, (list: BillList) => void]>([
  ['', () => {}],
  [
    ', also before another month has come',
    (list) => list.chooseDays({ startTime: '2026-11-1', endTime: '2026-11-30' }),
  ],
])('a reload of the bills also shows who has come to owe the driver something%s', async (_, choose) => {
  const payers: PayerAccountItem[] = [{ payerId: 'one', payerName: 'One' }];
  const { list, end } = await listOf(payers);
  choose(list);
  payers.push({ payerId: 'another', payerName: 'Another' });
  list.refresh();
  await settled();
  expect(list.selectListData.map(({ payerId }) => payerId)).toEqual(['', 'one', 'another']);
  end();
});

test('what he was owed before a payment does not come back when its answer is the later one', async () => {
  const { list, end } = await listOf([{ payerId: 'one', payerName: 'One' }]);
  let answerLate = (_totals: SettleTotals) => {};
  const late = new Promise<SettleTotals>((answer) => (answerLate = answer));
  jest.spyOn(settlements, 'getDriverAppTotalMoney').mockReturnValueOnce(late).mockResolvedValueOnce(owed(20));
  list.refresh();
  await settled();
  list.refresh();
  await settled();
  answerLate(owed(50));
  await settled();
  expect(list.totalMoney).toBe('20.00');
  end();
});

test('money that was moved without a bill is not said to pay for all waybills', async () => {
  const ask = jest.spyOn(settlements, 'getAppReceiveMoneyList');
  ask.mockResolvedValue({ items: [{ consignmentCode: 'YD1' } as ReceiveMoneyItem] });
  const [without, paid] = await Promise.all([waybillsOf(''), waybillsOf('bill')]);
  expect([without?.items, paid?.items]).toMatchObject([[], [{ consignmentCode: 'YD1' }]]);
});
