import { ApiTokenService, Failure } from 'orvik-app-basic-module';
import type { GoodsRecord } from '@/model/api';
import { UrlConfig } from '@/net/serviceConfig';
import { BillReview } from '@/net/services';
import type { Place } from '@/stores/location/place';
import { ChannelConfig } from '@/utils/appProfile';
import { isSafeSource } from '@/utils/isSafeSource';

export type MapRoute = Pick<GoodsRecord, `${'delivery' | 'receiving'}${'Longitude' | 'Latitude'}`>;

let platformKey: string | undefined;

/** The key of the map pages: the platform's, or the build's for as long as the platform has named none. */
export async function getBaiduMapConfigInfo() {
  if (!platformKey) {
    const config = await BillReview.getConsignmentService().getTrackMapConfigInfo().catch(Failure.tell);
    platformKey ||= config?.webKey;
  }
  return platformKey || ChannelConfig.mapWebKey;
}

/**
 * The address of the platform's page that draws the route. It contains the token: never log it. Nothing without https.
 */
export function mapAddress(
  route: MapRoute,
  key: string,
  { longitude, latitude }: Pick<Place, 'longitude' | 'latitude'>,
) {
  const page = `${UrlConfig.WEB_API}/Html/${ChannelConfig.mapChannel === 'baidu' ? 'baidu' : 'gaode'}MapPoint`;
  if (!isSafeSource(page)) return undefined;
  const query = {
    ak: key,
    startLo: route.deliveryLongitude,
    startLa: route.deliveryLatitude,
    endLo: route.receivingLongitude,
    endLa: route.receivingLatitude,
    currentLo: longitude,
    currentLa: latitude,
    token: ApiTokenService.getToken(),
  };
  // The page takes "undefined" for a coordinate that is not known.
  const pairs = Object.entries(query).map(([name, value]) => `${name}=${encodeURIComponent(value ?? 'undefined')}`);
  return `${page}?${pairs.join('&')}`;
}

export const isOnWebBase = (address: string) => address.startsWith(`${UrlConfig.WEB_API}/`);
