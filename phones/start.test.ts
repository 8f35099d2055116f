import { driverOf, drivers } from '../e2e/client';
import { sees, startClient } from './client';
import { network, platform } from './device';

jest.mock('expo-location', () => {
  const fix = (longitude: number) => ({ coords: { longitude, latitude: 36.66 } });
  return {
    Accuracy: {},
    getForegroundPermissionsAsync: async () => ({ granted: true }),
    // Twenty minutes old.
    getLastKnownPositionAsync: async ({ maxAge }: { maxAge: number }) => (maxAge > 20 * 60_000 ? fix(116) : null),
    getCurrentPositionAsync: () => new Promise((resolve) => setTimeout(resolve, 3000, fix(117))),
  };
});

test('the first list is among the first three requests, though the phone is still looking for its position', async () => {
  const { user } = driverOf(platform, drivers.certified);
  // With a fresh record of him, the client asks at once for all that it shows of a driver.
  const user_info = JSON.stringify({ ...user, timestamp: Date.now() });
  // As the last run has heard it, the home screen begins with the goods.
  const first_list = JSON.stringify({ DriverAppFirstTab: '2' });
  await startClient({ as: drivers.certified, stored: { user_info, first_list } });
  await sees('距您');
  expect(network.asked.slice(0, 3)).toContainEqual(expect.stringContaining('GetScrambleList'));
  // The screen joins that request.
  expect(platform.state.requestsTo('GetScrambleList')).toHaveLength(1);
});
