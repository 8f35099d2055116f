import { Toast } from 'orvik-app-basic-module';
import type { View } from 'react-native';
import { t } from '../../../i18n/I18nManager';
import { StorageKeys } from '../../../model/StorageKeys';
import { UrlConfig } from '../../../net/serviceConfig';
import { saveToAlbum, snapshotExists } from '../../../platform/album';
import { applicationId } from '../../../platform/applicationId';
import { StorageUtil } from '../../../platform/StorageUtil';

/** Whoever registers through it is counted as invited by the driver with this phone. */
export const invitationLink = (phone: string) =>
  `${UrlConfig.WEB_API}/scan_code/scan_code.html?promotionCode=${encodeURIComponent(phone)}&packageName=${encodeURIComponent(applicationId)}`;

/** Puts a driver's poster into the album, unless it was saved before, and tells him. Gives its file, if there is one. */
export async function savePoster(view: View, phone: string) {
  const loading = Toast.loading(t('appDriverHint:toast.loading'));
  try {
    const uri = await savedOnce(view, StorageKeys.SharePromotionCode + phone);
    Toast.success(t('appDriverHint:toast.shop45'));
    return uri;
  } catch {
    Toast.fail(t('appDriverHint:toast.shop61'));
    return undefined;
  } finally {
    loading.hide();
  }
}

async function savedOnce(view: View, key: string) {
  const stored = await StorageUtil.getStringData(key);
  if (stored && snapshotExists(stored)) return stored;
  if (stored) await StorageUtil.clearData(key);
  const uri = await saveToAlbum(view, key, { isKept: true });
  await StorageUtil.saveStringData(key, uri);
  return uri;
}
