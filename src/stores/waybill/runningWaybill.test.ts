import { BillReview } from '../../net/services';
import { shell } from '../../platform/shell';
import { session } from '../../shell/base/session';
import { findOnRoadTask } from './runningWaybill';

test('the way of a waybill is recorded through a failed look-up, and no longer once the waybill has gone', async () => {
  jest.useFakeTimers();
  const isInProgress = jest.spyOn(shell, 'saveProgressTask').mockImplementation();
  jest
    .spyOn(BillReview.getConsignmentService(), 'getListOfDriver')
    .mockResolvedValueOnce({ items: [{ id: '1', status: 'onRoad', trackKey: 'key' }] })
    .mockRejectedValueOnce([])
    .mockResolvedValue({ items: [], totalCount: 0 });
  session.begin('token');
  for (const expected of [true, true, false]) {
    findOnRoadTask();
    await jest.advanceTimersByTimeAsync(1000);
    expect(isInProgress).toHaveBeenLastCalledWith(expected);
  }
});
