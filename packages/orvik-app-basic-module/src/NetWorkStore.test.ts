import { NetWorkStore } from './NetWorkStore';
import { Toast } from './Toast';

test('the driver is told once in five seconds that he is offline, and can read it for as long', () => {
  jest.useFakeTimers();
  const plain = jest.spyOn(Toast, 'plain');
  NetWorkStore.updateConnectStatus(false);
  jest.advanceTimersByTime(4999);
  NetWorkStore.tipsNoNetWork();
  expect([plain.mock.calls.length, Toast.message?.text]).toEqual([1, '网络未连接']);
  jest.advanceTimersByTime(1);
  NetWorkStore.tipsNoNetWork();
  expect(plain).toHaveBeenCalledTimes(2);
});
