import { AppState, Platform } from 'react-native';
import { watchNetwork } from '@/platform/network';

const mockPhone = { isConnected: true, tell: (_state: { isConnected: boolean; type?: string }) => {} };

jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => ({ isConnected: mockPhone.isConnected }),
  addNetworkStateListener: (listener: typeof mockPhone.tell) => {
    mockPhone.tell = listener;
    return { remove() {} };
  },
}));

test('the client is offline only while the phone is, whatever Android tells it late, behind another app or unknowing', async () => {
  jest.useFakeTimers();
  const heard: boolean[] = [];
  const end = watchNetwork((isConnected) => heard.push(isConnected));
  await jest.advanceTimersByTimeAsync(0);
  Object.assign(AppState, { currentState: 'background' });
  mockPhone.tell({ isConnected: false });
  Object.assign(AppState, { currentState: 'active' });
  expect(heard).toEqual([true]);

  mockPhone.isConnected = false;
  mockPhone.tell({ isConnected: false });
  await jest.advanceTimersByTimeAsync(10_000);
  mockPhone.isConnected = true;
  await jest.advanceTimersByTimeAsync(3000);
  const version = jest.spyOn(Platform, 'Version', 'get');
  // Android 9 says so when there is no network, Android 11 when it can't tell.
  for (const one of [30, 28]) {
    version.mockReturnValue(one);
    mockPhone.tell({ isConnected: false, type: 'UNKNOWN' });
  }
  expect(heard).toEqual([true, false, true, true, false]);
  end();
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
