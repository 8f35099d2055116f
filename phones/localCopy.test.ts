import { startActivityAsync } from 'expo-intent-launcher';
import { shareAsync } from 'expo-sharing';
import { Platform } from 'react-native';
import { makeLocalCopy } from '@/platform/localCopy';

test('Android opens a Word file to be read, and offers to send it on only where no app can', async () => {
  const { handOver } = makeLocalCopy(new ArrayBuffer(1), '通知.doc', 'application/msword');
  jest.mocked(startActivityAsync).mockResolvedValueOnce({ resultCode: 0 }).mockRejectedValueOnce(new Error('No app'));
  await handOver();
  expect(shareAsync).toHaveBeenCalledTimes(Platform.OS === 'android' ? 0 : 1);
  await handOver();
  expect(shareAsync).toHaveBeenCalledTimes(Platform.OS === 'android' ? 1 : 2);
});
