import type { View } from 'react-native';
import { StorageKeys } from '@/model/StorageKeys';
import { UrlConfig } from '@/net/serviceConfig';
import { saveToAlbum, snapshotExists } from '@/platform/album';
import { applicationId } from '@/platform/applicationId';
import { StorageUtil } from '@/platform/StorageUtil';
import { savePicture } from '@/shell/helpers/savePicture';

/** The link in the QR code. Whoever registers by it counts as invited by the driver with this phone. */
export const invitationLink = (phone: string) =>
  `${UrlConfig.WEB_API}/scan_code/scan_code.html?promotionCode=${encodeURIComponent(phone)}&packageName=${encodeURIComponent(applicationId)}`;

/** Puts a driver's poster into the album, unless it was saved before, and tells him. Gives its file, if there is one. */
export const savePoster = (view: View, phone: string) =>
  savePicture(() => savedOnce(view, StorageKeys.SharePromotionCode + phone));

async function savedOnce(view: View, key: string) {
  const stored = await StorageUtil.getStringData(key);
  if (stored && snapshotExists(stored)) return stored;
  if (stored) await StorageUtil.clearData(key);
  const uri = await saveToAlbum(view, key, { isKept: true });
  await StorageUtil.saveStringData(key, uri);
  return uri;
}
