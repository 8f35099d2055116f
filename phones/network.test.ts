import { AppState } from 'react-native';
import { watchNetwork } from '@/platform/network';

const mockPhone = { isConnected: true, tell: (_state: { isConnected: boolean }) => {} };

jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => ({ isConnected: mockPhone.isConnected }),
  addNetworkStateListener: (listener: typeof mockPhone.tell) => {
    mockPhone.tell = listener;
    return { remove() {} };
  },
}));

test('the client is offline only while the phone is, whatever Android tells it late or behind another app', async () => {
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
  expect(heard).toEqual([true, false, true]);
  end();
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
