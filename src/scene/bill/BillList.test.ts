import { runInAction } from 'mobx';
import type { PayerAccountItem, ReceiveMoneyItem } from '@/model/api';
import { BillReview } from '@/net/services';
import { session } from '@/shell/base/session';
import { DriverAuthStore } from '@/stores/certification/certification';
import { BillList, waybillsOf } from './BillList';

test('a reload of the bills also shows who has come to owe the driver something', async () => {
  const payers: PayerAccountItem[] = [{ payerId: 'one', payerName: 'One' }];
  const settlements = BillReview.getSettleAccountService();
  jest.spyOn(settlements, 'getDriverAppPayerAccountList').mockImplementation(async () => ({ items: [...payers] }));
  jest.spyOn(settlements, 'getDriverAppTotalMoney').mockResolvedValue({ totalMoney: 50, consignmentCount: 1 });
  jest.spyOn(settlements, 'getDriverAppSettleAccountList').mockResolvedValue({ items: [] });
  session.begin('token');
  runInAction(() => Object.assign(DriverAuthStore, { record: { id: 'he', auditState: 'audited' } }));
  const list = new BillList();
  const end = list.start();
  const settled = () => new Promise((resolve) => setTimeout(resolve, 10));
  await settled();
  payers.push({ payerId: 'another', payerName: 'Another' });
  list.refresh();
  await settled();
  expect(list.selectListData.map(({ payerId }) => payerId)).toEqual(['', 'one', 'another']);
  end();
});

test('money that was moved without a bill is not said to pay for all waybills', async () => {
  const ask = jest.spyOn(BillReview.getSettleAccountService(), 'getAppReceiveMoneyList');
  ask.mockResolvedValue({ items: [{ consignmentCode: 'YD1' } as ReceiveMoneyItem] });
  const [without, paid] = await Promise.all([waybillsOf(''), waybillsOf('bill')]);
  expect([without?.items, paid?.items]).toMatchObject([[], [{ consignmentCode: 'YD1' }]]);
});
