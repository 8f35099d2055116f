import { BillReview } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import { session } from '@/shell/base/session';
import { finishedList } from './taskLists';

test('a finished waybill says that it is paid as soon as the money has come', async () => {
  jest.useFakeTimers();
  const ask = jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver');
  ask.mockResolvedValue({ items: [{ id: 'w', payStatus_Text: '收款中' }] });
  session.begin('token');
  const list = finishedList();
  const ends = [list.start(), ...list.watch({ isVisible: true })];
  await jest.advanceTimersByTimeAsync(1000);
  ask.mockResolvedValue({ items: [{ id: 'w', payStatus_Text: '已付款' }] });
  AppEventEmitter.emit('moneyMoved');
  await jest.advanceTimersByTimeAsync(1000);
  expect(list.rows).toMatchObject([{ payStatus_Text: '已付款' }]);
  for (const end of ends) end();
});
