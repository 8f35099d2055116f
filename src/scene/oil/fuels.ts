import type { StationFuelItem } from '@/model/api';

export const DEFAULT_FUEL = '0#';

/** The fuels go by the names that the platform has for them. */
export const oilsData = [
  { typeName: 'Oil.osl_91' /* 天然气 */, fuels: ['LNG', 'CNG压缩天然气'] },
  { typeName: 'Oil.osl_92' /* 柴油 */, fuels: ['0#', '-10#', '-20#', '-35#', '5#', 'B5柴油'] },
  { typeName: 'Oil.osl_93' /* 汽油 */, fuels: ['89#', '92#', '93#', '95#', '97#', '98#', 'E92#', 'E95#'] },
] as const;

export const groupOf = (fuelName: string) => oilsData.find(({ fuels }) => fuels.some((name) => name === fuelName));

/** A station may call a fuel "国六0#柴油". In "-10#柴油" there is a "0#" too, but that is another fuel. */
const isNamedAfter = (fuelName: string, name: string) => {
  const [before = '', ...rest] = name.split(fuelName);
  return rest.length > 0 && !/[\dA-Z-]$/.test(before);
};

export const getFuel = (fuels: readonly StationFuelItem[] | null | undefined, fuelName: string) =>
  fuels?.find(({ fuel_name }) => fuel_name === fuelName) ??
  fuels?.find(({ fuel_name }) => isNamedAfter(fuelName, fuel_name ?? ''));
