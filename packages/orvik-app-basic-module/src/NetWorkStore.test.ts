import { NetWorkStore } from './NetWorkStore';
import { Toast } from './Toast';

test('the driver hears that he is offline at most once in five seconds', () => {
  jest.useFakeTimers();
  const plain = jest.spyOn(Toast, 'plain');
  NetWorkStore.updateConnectStatus(false);
  jest.advanceTimersByTime(4999);
  NetWorkStore.tipsNoNetWork();
  expect(plain.mock.calls).toEqual([['网络未连接']]);
  jest.advanceTimersByTime(1);
  NetWorkStore.tipsNoNetWork();
  expect(plain).toHaveBeenCalledTimes(2);
});
