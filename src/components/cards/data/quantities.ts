import type { GoodsRecord, GoodsUnitTypeEnum, Num, VehiclesType } from '@/model/api';
import { NumberFormat } from '@/shell/settings/NumberFormat';
import { getMaximumTonnage } from '@/stores/certification/loadLimits';
import { product, quotient } from '@/utils/decimal';
import type { Maybe } from './texts';

type Units = Pick<GoodsRecord, 'unitType' | 'proportion'>;

const rounded = (quantity: Maybe<Num>) => Number(NumberFormat.formatWeightNumber(quantity));

/** Goods of the unit "cube" are weighed in tonnes too. */
const isWeighed = (unitType: GoodsUnitTypeEnum) => unitType === 'ton' || unitType === 'cube';

/** The tonnes of a quantity that was entered for a waybill; 0 when they cannot be told. */
export function getTransportTonCount({ unitType, proportion }: Units, quantity: Maybe<Num>) {
  if (!unitType) return 0;
  return rounded(isWeighed(unitType) ? quantity : product(quantity, proportion));
}

/** The most that may be entered for a waybill, in its own unit. Pieces that have no weight have no limit in tonnes. */
export function getInputLimit({ unitType, proportion }: Units, vehicleKind?: VehiclesType) {
  const tonnes = getMaximumTonnage(vehicleKind);
  return unitType ? getTransportCount(unitType, tonnes, proportion) || Number.POSITIVE_INFINITY : rounded(tonnes);
}

/** How many units so many tonnes are; 0 when that cannot be told. */
export function getTransportCount(unitType: Maybe<GoodsUnitTypeEnum>, tonnes: Maybe<Num>, tonnesPerUnit: Maybe<Num>) {
  if (!unitType) return 0;
  if (isWeighed(unitType)) return rounded(tonnes);
  return Number(tonnesPerUnit) ? rounded(quotient(tonnes, tonnesPerUnit)) : 0;
}
