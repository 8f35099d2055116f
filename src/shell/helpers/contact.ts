import { addressOpener } from '../../platform/addressOpener';
import { dialAddress, getEncryptionPhone } from '../../utils/phoneNumbers';
import { ServerSettingStore } from '../settings/ServerSettingStore';

/** Another party's number as the operator lets drivers see it. */
export const phoneDesensitization = (phone: string | null | undefined) =>
  ServerSettingStore.storeObj.ContactInfoDesensitization ? getEncryptionPhone(phone) : (phone ?? '');

/** Opens the dialler with the number. Never fails: a tablet has none. */
export async function nativeCall(phone: string | null | undefined) {
  const address = dialAddress(phone);
  if (address) await addressOpener.open(address).catch(() => {});
}
