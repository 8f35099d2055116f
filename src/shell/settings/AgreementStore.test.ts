import * as Location from 'expo-location';
import { keyValueStorage } from '../../platform/keyValueStorage';
import { getPosition } from '../../platform/position';
import { AgreementStore } from './AgreementStore';

jest.mock('expo-location', () => ({
  requestForegroundPermissionsAsync: jest.fn(async () => ({ granted: true })),
  getCurrentPositionAsync: async () => ({ coords: { longitude: 117, latitude: 36 } }),
}));

test('with a storage that does not work the driver is asked, and positioned once he has agreed', async () => {
  jest.spyOn(keyValueStorage, 'getItem').mockRejectedValue(new Error());
  jest.spyOn(keyValueStorage, 'setItem').mockRejectedValue(new Error());
  for (const line of ['warn', 'info'] as const) jest.spyOn(console, line).mockImplementation();

  await AgreementStore.handleLocalAgreementStatus();
  expect(AgreementStore.isCanShow).toBe(true);
  expect(await getPosition()).toBeUndefined();
  expect(Location.requestForegroundPermissionsAsync).not.toHaveBeenCalled();

  AgreementStore.handleClickKnow();
  expect(await getPosition()).toEqual({ longitude: 117, latitude: 36 });
});
