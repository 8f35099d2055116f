import { setClock } from 'orvik-app-basic-module/dates';
import { CommonList } from 'orvik-app-basic-module/list';
import { act } from 'react';
import { create } from 'react-test-renderer';
import { PayCenter } from '@/net/services';
import { session } from '@/shell/base/session';
import BalanceList from './BalanceList';

test('on New Year an empty ledger speaks of the new month, and not of the withdrawal of the day before', async () => {
  setClock('2027-01-01 08:00');
  const nothing = { items: [], totalInfo: { InMoney: 0, OutMoney: 0 } };
  jest.spyOn(PayCenter.getWalletService(), 'getPaymentList').mockResolvedValue(nothing);
  session.begin('token');
  const page = await act(async () => create(<BalanceList />));
  const { list, emptyView } = page.root.findByType(CommonList).props;
  const words = () => emptyView().props.defaultConfig.title;
  expect(words()).toBe('本月暂无明细');
  await act(async () => list.chooseDays({ startTime: '2026-11-1', endTime: '2026-11-30' }));
  expect(words()).toBe('该月暂无明细');
  act(() => page.unmount());
  setClock();
});
