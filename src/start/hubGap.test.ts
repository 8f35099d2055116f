import { runInAction } from 'mobx';
import { AppState } from 'react-native';
import type { ProcessSettings } from '@/model/api';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { homeTab } from '@/shell/base/navigation';
import { session } from '@/shell/base/session';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore } from '@/stores/certification/certification';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import { hubGap } from './hubGap';

const asked = jest.fn();
AppEventEmitter.addListener('foreground', () => asked('page'));

beforeEach(() => {
  jest.useFakeTimers();
  asked.mockClear();
  jest.spyOn(AuthStateStore, 'getAuthInfo').mockImplementation(() => asked('rest'));
  jest.spyOn(session, 'isLoaded', 'get').mockReturnValue(true);
  jest.spyOn(Actions, 'currentScene', 'get').mockReturnValue('MainScreen');
});

const calls = () => asked.mock.calls.splice(0).flat();

test('after a restart of the platform the shown page asks at once, and all else within half a minute', () => {
  jest.spyOn(Math, 'random').mockReturnValue(0.9);
  hubGap.close(false);
  expect(calls()).toEqual(['page']);
  jest.advanceTimersByTime(26_000);
  expect(calls()).toEqual([]);
  jest.advanceTimersByTime(2_000);
  expect(calls()).toEqual(['rest']);
});

test('whoever goes on to another page meanwhile does not wait for the rest', () => {
  hubGap.close(false);
  expect(calls()).toEqual(['page']);
  runInAction(() => homeTab.set(homeTab.get() + 1));
  expect(calls()).toEqual(['rest']);
  jest.advanceTimersByTime(30_000);
  expect(calls()).toEqual([]);
});

test('a return asks once: when the hub stands, or after five seconds without one', () => {
  hubGap.awaitHub();
  jest.advanceTimersByTime(4_000);
  hubGap.close(false);
  expect(calls()).toEqual(['page', 'rest']);
  jest.advanceTimersByTime(60_000);
  expect(calls()).toEqual([]);
  hubGap.awaitHub();
  jest.advanceTimersByTime(5_000);
  expect(calls()).toEqual(['page', 'rest']);
});

test('what was lost behind another app is asked for after a short absence, too', () => {
  const state = jest.spyOn(AppState, 'currentState', 'get').mockReturnValue('background');
  hubGap.close(false);
  expect([hubGap.isOpen, calls()]).toEqual([true, []]);
  state.mockReturnValue('active');
  hubGap.catchUp();
  expect([hubGap.isOpen, calls()]).toEqual([false, ['page', 'rest']]);
});

test('a return brings the settings by which the client itself refuses a step, however recent the last ones are', async () => {
  const ask = jest.spyOn(BillReview.getSettingService(), 'getAllSettingByTop');
  const askForPhotos = jest.spyOn(BillReview.getConsignmentService(), 'getProcessSetting');
  session.begin('token');
  for (const value of ['1', '0']) {
    ask.mockResolvedValue([{ key: 'GuaCheRequired', value }]);
    askForPhotos.mockResolvedValue({ items: [{ targetStatus: 'onRoad', picMaxNum: `${value},2` }] } as ProcessSettings);
    hubGap.catchUp();
    await jest.advanceTimersByTimeAsync(100);
    expect(settings.trailerRequiredConfiguration).toBe(value === '1');
    expect(TaskProcessStore.loadingMinImageCount).toBe(Number(value));
  }
});
