import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { addressOpener } from '@/platform/addressOpener';
import { settings } from '@/shell/settings/settings';
import { maskedPhone } from '@/utils/masks';
import { dialAddress } from '@/utils/phoneNumbers';

/** Another party's number as the operator lets drivers see it. */
export const phoneDesensitization = (phone: string | null | undefined) =>
  settings.ContactInfoDesensitization ? maskedPhone(phone) : (phone ?? '');

/** Opens the dialler with the number, or tells the driver that it is none. Says whether it opened: a tablet has none. */
export async function nativeCall(phone: string | null | undefined) {
  const address = dialAddress(phone);
  if (!address) {
    Toast.fail(t('labels.cannotDial' /* 电话号码有误，无法拨打 */));
    return false;
  }
  return addressOpener.open(address).then(
    () => true,
    () => false,
  );
}

/** What a press on a number does; nothing for one that cannot be dialled, such as a masked one. */
export const callTo = (phone: string | null | undefined) =>
  dialAddress(phone) ? () => void nativeCall(phone) : undefined;
