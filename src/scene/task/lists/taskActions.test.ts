import { Failure, Toast } from 'orvik-app-basic-module';
import type { ConsignmentDetail } from '@/model/api';
import { BillReview } from '@/net/services';
import { nativeShell } from '@/platform/nativeShell';
import { runnerOf } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import { PlatformLocationReport } from '@/stores/location/PlatformLocationReport';
import { unknownPlace } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { recordTrajectoryOf } from '@/stores/location/trajectory';
import { TaskCardActions } from './taskActions';

jest.mock('@/net/replies', () => ({ ...jest.requireActual('@/net/replies'), isUnanswered: () => true }));
jest.mock('@/stores/certification/certification', () => ({ isShowButton: (id: string) => id === 'me' }));
jest.mock('@/stores/certification/goodsGate', () => ({ certificationKnown: () => new Promise(() => {}) }));

const pressed: ConsignmentDetail = { id: 'w', billCode: 'YD1', driverId: 'me', status: 'goingLoad' };
const search = jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver');
jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(unknownPlace);

beforeEach(() => jest.useFakeTimers());

test('the sign-off reports the pressed waybill once, also after a lost acceptance, and the way of one on the road is recorded on', async () => {
  const isRecording = jest.spyOn(nativeShell, 'saveProgressTask').mockImplementation();
  jest.spyOn(nativeShell, 'startTrajectory').mockImplementation();
  const report = jest.spyOn(PlatformLocationReport, 'upload').mockImplementation();
  const onRoad = { id: 'other', driverId: 'me', status: 'onRoad', trackKey: 'key' } as const;
  search.mockResolvedValue({ items: [{ id: 'next', driverId: 'me', status: 'loadable' }, onRoad] });
  session.begin('token');
  recordTrajectoryOf(onRoad, 'key');

  const lost = () => Promise.reject(new Failure('unanswered'));
  await runnerOf(pressed.id).run(() => ({ requestPromise: lost, dealResponse() {}, dealNoAnswer: lost }));
  const reload = jest.fn();
  await Promise.all([TaskCardActions.clickUpload(pressed, reload), TaskCardActions.clickUpload(pressed, reload)]);
  await jest.advanceTimersByTimeAsync(1000);
  expect(report.mock.calls).toEqual([[false, pressed, unknownPlace]]);
  expect(reload).toHaveBeenCalledTimes(1);
  expect(isRecording).not.toHaveBeenCalledWith(false);
});

test.each<[Partial<ConsignmentDetail>[] | null, string]>([
  [[{ status: 'goingLoad' }], '尚未提交成功，请重试'],
  [[{ status: 'onRoad' }], '尚未提交成功，请重试'],
  [[{ billCode: 'YD12', status: 'cancel' }, {}], '尚未提交成功，请重试'],
  [[{ status: 'cancel' }], '取消成功'],
  [[], '取消成功'],
  [null, '网络不佳，暂时无法确认是否已提交，请稍后再点一次'],
])('a cancellation has got no answer, and the platform finds %j: %s', async (found, message) => {
  jest.spyOn(BillReview.getBillReviewService(), 'cancelConsignment').mockRejectedValue(new Failure('refused'));
  search.mockImplementation(async ({ maxResultCount }) => {
    const items = found?.slice(0, Number(maxResultCount)).map((own) => ({ ...pressed, ...own }));
    return (items && { items }) as never;
  });
  const reload = jest.fn();
  void TaskCardActions.clickCancelConsignment(pressed, reload);
  await jest.advanceTimersByTimeAsync(1000);
  expect([Toast.message?.text, reload.mock.calls.length]).toEqual([message, found ? 1 : 0]);
});
