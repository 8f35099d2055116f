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
  if (hasExpired(car)) return t('appDriverHint:toast.certificateExpired');
  if (carriesNothing(car.carryCapacity)) return t('appDriverHint:toast.carLoadTips');
  return car.isBind === false ? t('appDriverHint:toast.cDriverLicenseTips') : undefined;
}

/** An order lists vehicles and trailers together. Where it names none of a kind, any of that kind will do. */
export function typeRefusal(carTypeName: string | null | undefined, { carType }: Car, isTrailer: boolean) {
  const allowed = (carTypeName ?? '').split(',').filter((name) => name && name.includes(TRAILER) === isTrailer);
  if (allowed.length === 0 || (carType && allowed.some((name) => name.includes(carType)))) return undefined;
  return t('appDriverHint:toast.FindGoodsUtils.row586', { carTypeName: carTypeName ?? '' });
}

/** For the driver and what he drives, before anything is sent. */
export function carrierRefusal({ driver, isByVessel, carrier, carItem, trailerCarItem }: Grab) {
  if (!driver) return t('appDriverHint:toast.receipt169');
  if (isByVessel) {
    if (!carrier.carType) return t('appDriverHint:toast.receipt217');
    return carriesNothing(carrier.carryCapacity) ? t('appDriverHint:toast.receipt213') : undefined;
  }
  if (!carItem.carType) return t('appDriverHint:toast.receipt206');
  if (carriesNothing(carItem.carryCapacity)) return t('appDriverHint:toast.carLoadTips');
  if (hasExpired(carItem)) return t('appDriverHint:toast.receipt183');
  return isTractorUnit(carItem.carType) ? trailerRefusal(trailerCarItem) : undefined;
}

function trailerRefusal(trailer: Car) {
  const isRequired = settings.trailerRequiredConfiguration;
  if (isRequired && !trailer.plateNumber) return t('appDriverHint:toast.receipt189');
  if (carriesNothing(trailer.carryCapacity)) return t('appDriverHint:toast.receipt193');
  return hasExpired(trailer) ? t('appDriverHint:toast.receipt199') : undefined;
}

const hasExpired = ({ transportationlicenseEndTime, drivinglicenseEndTime }: Car) =>
  getOverdueTips(!settings.isOpenOverdueDispatch, [transportationlicenseEndTime, drivinglicenseEndTime]) ===
  CertificateStatus.Expired;
