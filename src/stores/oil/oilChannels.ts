import { Toast } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { orSay } from '@/shell/base/RequestRunner';
import { findAndOpen } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import type { Place } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { bd_decrypt } from '@/utils/coordinates';
import { isSafeSource } from '@/utils/isSafeSource';
import { OilCardStore } from './OilCardStore';

/** Where a card is managed, by the fuel supplier's channel: on the client's screens, or on the supplier's web page. */
const centres = {
  万金油: () => Actions.push('OilManager'),
  H5界面: openWebCentre,
};

/** The platform does not name the channel; a build for another supplier changes it here. */
export const OilChannelResolver: { oilChannel: keyof typeof centres } = { oilChannel: '万金油' };

export const oilCardCenter = () => centres[OilChannelResolver.oilChannel]();

/** Loads the card. If that fails, the driver has already been told why. */
export async function loadOilCard() {
  await session
    .during(OilCardStore.loader.loadOrThrow())
    .catch(orSay('appDriverHint:toast.serverBusy' /* 服务器繁忙，请稍后重试 */));
  return OilCardStore.myOilCard;
}

function openWebCentre() {
  return findAndOpen('fuelCentre', findWebCentre, (url) => {
    if (url) Actions.push('OilCardWebview', { title: t('stores.oil_91' /* 油卡中心 */), url });
  });
}

async function findWebCentre() {
  // The driver sees a notice about the unfinished change anyway, so nothing is said here.
  if ((await loadOilCard()).isUnfinished) return;
  const { isCardExisted, reqestH5Address: address } = (await BillReview.getOilCardService().getMyConsumeUrl()) ?? {};
  if (!isCardExisted || !address)
    return Toast.fail(t('appDriverHint:toast.stores80' /* 您还没有开通油卡，请开通后再试! */));
  if (!isSafeSource(address)) return Toast.fail(t('appDriverHint:toast.getError' /* 获取失败 */));
  const place = await ThreeRetry.notPrecisePositioning('oilCard');
  return withPosition(Platform.OS === 'ios' ? encodeURI(address) : address, place);
}

/** Adds the position to the address's query. In a page that routes by the part after "#", the query is there, too. */
export function withPosition(address: string, { longitude, latitude }: Pick<Place, 'longitude' | 'latitude'>) {
  if (longitude === undefined || latitude === undefined) return address;
  const { lng, lat } = bd_decrypt(longitude, latitude);
  const url = new URL(address);
  const part = url.hash.includes('?') ? 'hash' : 'search';
  const before = url[part] ? `${url[part]}&` : '?';
  return Object.assign(url, { [part]: `${before}lng=${lng}&lat=${lat}` }).href;
}
