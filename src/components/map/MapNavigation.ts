import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { applicationId } from '@/platform/applicationId';
import { isIPhone } from '@/platform/device';
import { openAddress } from '@/platform/openAddress';
import { appProfile } from '@/utils/appProfile';

export const MapType = { 百度: '百度', 高德: '高德' } as const;

export type MapType = keyof typeof MapType;

type Coordinate = string | number | null | undefined;

export interface NavigationRequest {
  lon?: Coordinate;
  lat?: Coordinate;
  mapType?: MapType;
  name?: string | null;
}

/** Hands a destination to a map app of the phone. */
export const MapNavigation = {
  async openNavigation({ lon, lat, mapType = MapType.高德, name }: NavigationRequest) {
    if (!isUsable(lon, 180) || !isUsable(lat, 90)) return Toast.fail(t('labels.cannotNavigate' /* 暂时不能导航 */));
    const url = MapNavigation.getUrl(isIPhone(), mapType, Number(lon), Number(lat), name ?? '');
    await MapNavigation.openUrl(url, mapType);
  },

  async openUrl(url: string, mapType: MapType) {
    if (!(await openAddress(url))) askToInstall(mapType);
  },

  getUrl(isIOS: boolean, mapType: MapType, lon: number, lat: number, name: string) {
    const place = encodeURIComponent(name);
    switch (mapType) {
      case MapType.高德:
        return `${isIOS ? 'iosamap' : 'androidamap'}://navi?sourceApplication=${encodeURIComponent(appProfile.appName)}&dev=1&lon=${lon}&lat=${lat}&poiname=${place}`;
      case MapType.百度:
        // "%7C" and not "|": with a bare "|" an iPhone encodes the whole query once more, and the name is garbled.
        return `baidumap://map/direction?destination=name:${place}%7Clatlng:${lat},${lon}&mode=driving&coord_type=bd09ll&src=${applicationId}#Intent;scheme=bdapp;package=com.baidu.BaiduMap;end`;
      default:
        return '';
    }
  },
};

/** The server gives 0 for a coordinate that it does not know. */
function isUsable(coordinate: Coordinate, limit: number) {
  const degrees = Math.abs(Number(coordinate));
  return degrees > 0 && degrees <= limit;
}

function askToInstall(mapType: MapType) {
  Toast.fail(
    t(
      mapType === MapType.高德
        ? 'appDriverHint:toast.installGaoDe' /* 请先安装高德地图 */
        : 'appDriverHint:toast.installBaidu' /* 请先安装百度地图 */,
    ),
  );
}
