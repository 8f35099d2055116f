import type { Num, VehiclesType } from '@/model/api';
import { settings } from '@/shell/settings/settings';
import { unitChange } from '@/utils/units';
import { isEmpty } from '@/utils/values';

const DEFAULT_TONNES = 99;
const DEFAULT_VESSEL_TONNES = 99_000;
/** Up to this total mass, in kilograms, a truck needs no road transport certificate. */
const LIGHT_TRUCK_MASS = 4500;

/** The most that may be entered for one waybill, in tonnes. */
export const getMaximumTonnage = (vehicleKind?: VehiclesType) =>
  vehicleKind === 'cargoVessel' ? getVessetMaximumTonnage() : limitOf(settings.carMaximumTonnage, DEFAULT_TONNES);

/** The most that a vehicle may be certified for, in kilograms. */
export const getAuthMaximumTonnage = () => Number(unitChange(getMaximumTonnage()));

/** The most that a vessel may be certified for, in tonnes. */
export const getVessetMaximumTonnage = () => limitOf(settings.vesselMaximumTonnage, DEFAULT_VESSEL_TONNES);

export const isHeavy = (totalMass: number | string | null | undefined) => Number(totalMass) > LIGHT_TRUCK_MASS;

/**
 * Whether a field of a vehicle must be filled in. Heavy vehicles need their own fields whatever the setting says;
 * light ones need the others, if the operator wants that.
 */
export function isRequired(isHeavyField: boolean, bySetting: boolean, totalMass: number | string | null | undefined) {
  if (!totalMass) return bySetting;
  return bySetting || (isHeavy(totalMass) ? isHeavyField : !isHeavyField && settings.isOpenPuTongHuoYunCarJudge);
}

/** With an invalid setting, or with 0, the default limit holds. Otherwise every load would pass, or none. */
function limitOf(setting: string, fallback: number) {
  const limit = Number.parseFloat(setting);
  return limit > 0 ? limit : fallback;
}

/** Whether a vehicle can carry nothing. False if its load is not known. */
export const carriesNothing = (load: Num | undefined) => !isEmpty(load) && !Number(load);
