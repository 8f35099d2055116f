import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { FARM_TRACTOR_TYPES, NEW_ENERGY, TRAILER_MARK } from '@/model/vehicleWords';

interface Vehicle {
  carType?: string;
  energyTypeName?: string;
}

const PROVINCE = '[京津沪渝冀豫云辽黑湘皖鲁新苏浙赣鄂桂甘晋蒙陕吉闽贵粤青藏川宁琼使领]';
/** I and O would be read as digits. */
const LETTERS = 'A-HJ-NP-Z';

const plate = (length: number, ...ends: string[]) => ({
  length,
  pattern: new RegExp(`^${PROVINCE}(?:${ends.join('|')})$`),
});

const ordinary = plate(7, `[A-Z][${LETTERS}\\d]{4}[${LETTERS}\\d挂学警港澳]`, '[A-Z]\\d{4}[\\u4e00-\\u9fa5]');
const newEnergy = plate(8, `[A-Z]\\d{5}[${LETTERS}]`, `[A-Z][${LETTERS}]\\d{5}`, `[A-Z][${LETTERS}]{2}\\d{4}`);
const farmTractor = plate(8, '\\d{7}');

/** The length and the pattern of this vehicle's plate. */
export function plateRuleOf({ carType = '', energyTypeName }: Vehicle) {
  if (FARM_TRACTOR_TYPES.includes(carType)) return farmTractor;
  return energyTypeName?.includes(NEW_ENERGY) ? newEnergy : ordinary;
}

export const isVehiclePlate = (text: string, vehicle: Vehicle) => plateRuleOf(vehicle).pattern.test(text);

/** The input also shows the trailer mark as its unit, so a driver may leave it out. Then he is told to type it. */
export function checkTrailerPlate(text: string) {
  const isPlate = [text, text + TRAILER_MARK].some((plate) => ordinary.pattern.test(plate));
  const hasMark = text.includes(TRAILER_MARK);
  if (isPlate && !hasMark) Toast.fail(t('appDriverHint:toast.stores492' /* 车牌号必须带挂 */));
  return isPlate && hasMark;
}
