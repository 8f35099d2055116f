import { Toast } from 'orvik-app-basic-module';
import { AuthApi, BillReview } from '@/net/services';
import { nativeShell } from '@/platform/nativeShell';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { session } from '@/shell/base/session';
import MainScreen from './MainScreen';

test.each([
  ['TaskDetailsPage', 0, 1],
  ['MainScreen', 1, 0],
] as const)('a notification opened over %s makes %d searches, unseen, and %d reloads', async (scene, ...times) => {
  jest.useFakeTimers();
  const reload = jest.fn();
  AppEventEmitter.addListener('PerformTasks', reload);
  const listen = jest.spyOn(nativeShell, 'addListener');
  const waybills = { items: [{ id: '1', status: 'onRoad' }] };
  const search = jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver').mockResolvedValue(waybills as never);
  jest.spyOn(AuthApi.getEnterpriseService(), 'getEnterPriseReporting').mockReturnValue(new Promise(() => {}));
  jest.spyOn(Actions, 'currentScene', 'get').mockReturnValue(scene);
  session.begin('token');
  const screen = new MainScreen({});
  screen.initData();
  listen.mock.calls.findLast(([event]) => event === 'notificationOpened')?.[1](undefined as never);
  await jest.advanceTimersByTimeAsync(1000);
  screen.componentWillUnmount();
  expect([search.mock.calls.length, reload.mock.calls.length]).toEqual(times);
  expect(Toast.loadings).toEqual([]);
});
