import { t } from '@/i18n/I18nManager';
import { CertificateStatus } from '@/model/AppEnums';
import type { DriverCar } from '@/model/api';
import { isTractorUnit, TRAILER } from '@/model/vehicleWords';
import { settings } from '@/shell/settings/settings';
import { getOverdueTips } from '@/stores/certification/certificateExpiry';
import { carriesNothing } from '@/stores/certification/loadLimits';
import type { Grab } from './Grab';

// Each check gives what the driver is told, or nothing when he may go on.

type Car = Partial<DriverCar>;

/** For a vehicle or a trailer at the moment it is picked. */
export function pickRefusal(car: Car) {
  if (hasExpired(car)) return t('appDriverHint:toast.certificateExpired' /* 证件已过期！ */);
  if (carriesNothing(car.carryCapacity)) return t('appDriverHint:toast.carLoadTips' /* 车辆载重不能为0 */);
  return car.isBind === false
    ? t('appDriverHint:toast.cDriverLicenseTips' /* C类驾驶证不能选择载重超过4.5吨的车辆 */)
    : undefined;
}

/** An order lists vehicles and trailers together. Where it names none of a kind, any of that kind will do. */
export function typeRefusal(carTypeName: string | null | undefined, { carType }: Car, isTrailer: boolean) {
  const allowed = (carTypeName ?? '').split(',').filter((name) => name && name.includes(TRAILER) === isTrailer);
  if (allowed.length === 0 || (carType && allowed.some((name) => name.includes(carType)))) return undefined;
  return t('appDriverHint:toast.FindGoodsUtils.row586' /* 抱歉，参与该计划抢单需要车辆类型为{{carTy… */, {
    carTypeName: carTypeName ?? '',
  });
}

/** For the driver and what he drives, before anything is sent. */
export function carrierRefusal({ driver, isByVessel, carrier, carItem, trailerCarItem }: Grab) {
  if (!driver) return t('appDriverHint:toast.receipt169' /* 请选择转单司机 */);
  if (isByVessel) {
    if (!carrier.carType) return t('appDriverHint:toast.receipt217' /* 请选择船舶 */);
    return carriesNothing(carrier.carryCapacity)
      ? t('appDriverHint:toast.receipt213' /* 船舶载重不能为0 */)
      : undefined;
  }
  if (!carItem.carType) return t('appDriverHint:toast.receipt206' /* 请选择车辆 */);
  if (carriesNothing(carItem.carryCapacity)) return t('appDriverHint:toast.carLoadTips' /* 车辆载重不能为0 */);
  if (hasExpired(carItem)) return t('appDriverHint:toast.receipt183' /* 车辆证件已过期！ */);
  return isTractorUnit(carItem.carType) ? trailerRefusal(trailerCarItem) : undefined;
}

function trailerRefusal(trailer: Car) {
  const isRequired = settings.trailerRequiredConfiguration;
  if (isRequired && !trailer.plateNumber) return t('appDriverHint:toast.receipt189' /* 请选择挂车 */);
  if (carriesNothing(trailer.carryCapacity)) return t('appDriverHint:toast.receipt193' /* 挂车载重不能为0 */);
  return hasExpired(trailer) ? t('appDriverHint:toast.receipt199' /* 挂车证件已过期！ */) : undefined;
}

const hasExpired = ({ transportationlicenseEndTime, drivinglicenseEndTime }: Car) =>
  getOverdueTips(!settings.isOpenOverdueDispatch, [transportationlicenseEndTime, drivinglicenseEndTime]) ===
  CertificateStatus.Expired;
