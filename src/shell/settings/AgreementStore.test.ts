import { consent } from '@/platform/consent';
import { keyValueStorage } from '@/platform/keyValueStorage';
import { AgreementStore } from './AgreementStore';

test('with a storage that does not work the driver is asked, and his agreement holds', async () => {
  jest.spyOn(keyValueStorage, 'getItem').mockRejectedValue(new Error());
  jest.spyOn(keyValueStorage, 'setItem').mockRejectedValue(new Error());
  for (const line of ['warn', 'info'] as const) jest.spyOn(console, line).mockImplementation();

  await AgreementStore.handleLocalAgreementStatus();
  expect(AgreementStore.isCanShow).toBe(true);
  expect(consent.isGranted).toBe(false);

  AgreementStore.handleClickKnow();
  expect(consent.isGranted).toBe(true);
});
