import { PageSize } from 'orvik-app-basic-module/list';
import type { OilStationItem } from '@/model/api';
import { StationHighspeedTypeEnum, StationPaychannelEnum } from '@/model/BillEnums';
import { BillReview } from '@/net/services';

/** The station's fuels with the prices of this moment; nothing when it is not found. */
export async function fuelsNow({ stationId, stationName }: OilStationItem, fuel_name = '') {
  const reply = await BillReview.getOilCardService().getStations({
    si_id: stationId,
    keyWords: stationName,
    fuel_name,
    stationHighspeedType: StationHighspeedTypeEnum.All,
    stationPaychannelEnum: StationPaychannelEnum.All,
    skipCount: 0,
    maxResultCount: PageSize.usual,
  });
  return reply?.items?.find((station) => String(station.stationId) === String(stationId))?.fuels;
}
