import { runInAction } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import type { ConsignmentDetail, UserInfo } from '@/model/api';
import { BillReview } from '@/net/services';
import { nativeShell } from '@/platform/nativeShell';
import { Actions } from '@/shell/base/Actions';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore, DriverAuthStore } from '@/stores/certification/certification';
import { PlatformLocationReport } from '@/stores/location/PlatformLocationReport';
import { recordTrajectoryOf } from '@/stores/location/trajectory';
import { checkTracking, findOnRoadTask } from './runningWaybill';
import { TaskProcessStore } from './TaskProcessStore';

const ask = jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver');
const isInProgress = jest.spyOn(nativeShell, 'saveProgressTask').mockImplementation();
const resume = jest.spyOn(PlatformLocationReport, 'resume').mockImplementation();

const become = (userInfo: Partial<UserInfo>) => runInAction(() => Object.assign(LoginStore, { userInfo }));

beforeEach(() => {
  jest.useFakeTimers();
  session.end();
  session.begin('token');
  become({ accountName: 'he' });
});

test('the way of a waybill is recorded through a failed look-up, and no longer once the waybill has gone', async () => {
  ask
    .mockResolvedValueOnce({ items: [{ id: '1', status: 'onRoad', trackKey: 'key' }] })
    .mockRejectedValueOnce(new Failure('refused'))
    .mockResolvedValueOnce(null as never)
    .mockResolvedValue({ items: [], totalCount: 0 });
  for (const expected of [true, true, true, false]) {
    findOnRoadTask();
    await jest.advanceTimersByTimeAsync(1000);
    expect(isInProgress).toHaveBeenLastCalledWith(expected);
  }
});

test.each<ConsignmentDetail>([
  { id: 'first', status: 'arrived', driverId: 'he' },
  { id: 'first', status: 'onRoad', driverId: 'one of his fleet', trackKey: 'foreign' },
])('a leader has his own waybill recorded, and none of his fleet, however late his records come: %j', async (first) => {
  const start = jest.spyOn(nativeShell, 'startTrajectory').mockImplementation();
  const own: ConsignmentDetail = { id: 'own', status: 'onRoad', driverId: 'he', trackKey: 'key' };
  const running = [...new Array(60).fill(first), own];
  ask.mockImplementation(async ({ maxResultCount }) => ({ items: running.slice(0, Number(maxResultCount)) }));
  become({});
  findOnRoadTask();
  await jest.advanceTimersByTimeAsync(1000);
  become({ accountName: 'he', isDriverTeam: true });
  await jest.advanceTimersByTimeAsync(20_000);
  runInAction(() => Object.assign(DriverAuthStore, { record: { id: 'he' } }));
  await jest.advanceTimersByTimeAsync(1000);
  expect(isInProgress).toHaveBeenLastCalledWith(true);
  expect(start.mock.lastCall).toContain('own');
  expect(start.mock.calls.flat()).not.toContain('foreign');
});

test.each([
  ['goingLoad', true],
  ['loadable', true],
  ['arrived', true],
  // The driver's certification may not load at all.
  ['goingLoad', false],
] as const)(
  'a newer waybill in "%s" neither ends the recording of the one on the road nor hides it from a start (papers: %s)',
  async (status, isKnown) => {
    const record = isKnown ? { id: 'he' } : undefined;
    jest.spyOn(AuthStateStore, 'ownCertification', 'get').mockReturnValue({ isKnown, record } as never);
    const own: ConsignmentDetail = { id: 'own', status: 'onRoad', driverId: 'he', trackKey: 'key' };
    const items: ConsignmentDetail[] = [{ id: 'newer', status, driverId: 'he' }, own];
    ask.mockImplementation(async ({ maxResultCount }) => ({ items: items.slice(0, Number(maxResultCount)) }));
    findOnRoadTask();
    await jest.advanceTimersByTimeAsync(11_000);
    expect(isInProgress).toHaveBeenLastCalledWith(true);

    isInProgress.mockClear();
    findOnRoadTask();
    await jest.advanceTimersByTimeAsync(1000);
    expect(isInProgress).not.toHaveBeenCalledWith(false);
  },
);

test('a loading begins the recording before the platform has numbered its track, and the next look hands that on', async () => {
  const start = jest.spyOn(nativeShell, 'startTrajectory').mockImplementation();
  const own: ConsignmentDetail = { id: 'own', status: 'loadable', driverId: 'he' };
  recordTrajectoryOf(own, 'key');
  ask.mockResolvedValue({ items: [{ ...own, status: 'onRoad', trackKey: 'key', trackID: 7, tid: 8 }] });
  findOnRoadTask();
  await jest.advanceTimersByTimeAsync(1000);
  expect(start.mock.lastCall?.slice(-3)).toEqual(['own', 7, 8]);
});

test('after a gap of the hub the recording of a waybill goes on, or ends with it', async () => {
  jest
    .spyOn(AuthStateStore, 'ownCertification', 'get')
    .mockReturnValue({ isKnown: true, record: { id: 'he' } } as never);
  const own: ConsignmentDetail = { id: 'own', status: 'onRoad', driverId: 'he', trackKey: 'key' };
  ask.mockResolvedValue({ items: [own] });
  findOnRoadTask();
  await jest.advanceTimersByTimeAsync(1000);
  const begun = [isInProgress, resume].map(({ mock }) => mock.calls.length);
  for (const page of [null as never, { items: [{ id: 'next', status: 'goingLoad', driverId: 'he' } as const, own] }]) {
    ask.mockResolvedValue(page);
    checkTracking();
    await jest.advanceTimersByTimeAsync(1000);
    expect([isInProgress, resume].map(({ mock }) => mock.calls.length)).toEqual(begun);
  }
  ask.mockResolvedValue({ items: [{ ...own, status: 'acceptance' }] });
  checkTracking();
  await jest.advanceTimersByTimeAsync(1000);
  expect(isInProgress).toHaveBeenLastCalledWith(false);
});

test.each([
  [1, '到站'],
  [2, undefined],
])('with %i waybills under way the start opens the first of them at the step %s', async (count, btnText) => {
  TaskProcessStore.setProcessSettings([
    { currentStatus: 'onRoad', targetStatus: 'arrived', requirePic: 3, picMaxNum: '3' },
  ]);
  const own = { isKnown: true, record: { id: 'he' }, load: async () => true };
  jest.spyOn(AuthStateStore, 'ownCertification', 'get').mockReturnValue(own as never);
  const push = jest.spyOn(Actions, 'push').mockImplementation();
  const newer: ConsignmentDetail = { id: 'newer', billCode: 'YD2', status: 'onRoad', driverId: 'he' };
  ask.mockResolvedValue({ items: [newer, { ...newer, id: 'older' }].slice(0, count) });
  findOnRoadTask(true);
  await jest.advanceTimersByTimeAsync(2000);
  expect(push).toHaveBeenCalledWith('TaskDetailsPage', { id: 'newer', billCode: 'YD2', btnText });
});
