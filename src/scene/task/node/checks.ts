/** Each check gives what the driver is told, or nothing when all is well. */
import { Toast } from 'orvik-app-basic-module';
import { getInputLimit, getTransportTonCount } from '@/components/cards/data/quantities';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail, VehiclesType } from '@/model/api';
import { NumberFormat } from '@/shell/settings/NumberFormat';
import type { PhotoRule } from '@/stores/waybill/nodes';

type Goods = Pick<ConsignmentDetail, 'unitType' | 'proportion' | 'unitName' | 'vehiclesType'>;

/** The nodes that have photos, by the status to which they lead. */
export type PhotoStage = 'loadable' | 'onRoad' | 'arrived' | 'acceptance';

/** Tells the driver of the first fault. */
export function passes(...faults: (string | false | undefined)[]) {
  const fault = faults.find(Boolean);
  if (fault) Toast.info(fault);
  return !fault;
}

const photoRequests: Record<PhotoStage, (min: number, max: number) => string> = {
  loadable: () => t('appDriverHint:toast.uploadLoadImage'),
  onRoad: (loadingMinImageCount, loadingMaxImageCount) =>
    t('appDriverHint:toast.uploadLoadImageCountTips', { loadingMinImageCount, loadingMaxImageCount }),
  arrived: () => t('appDriverHint:toast.uploadArriveStationImage'),
  acceptance: (signMinImageCount, signMaxImageCount) =>
    t('appDriverHint:toast.uploadSignImageCountTips', { signMinImageCount, signMaxImageCount }),
};

export function photoCountFault(stage: PhotoStage, count: number, rule: Omit<PhotoRule, 'skipsSheet'>) {
  const { isRequired, min, max } = rule;
  // A site needs one photo; its limit is only the picker's.
  const isTooMany = (stage === 'onRoad' || stage === 'acceptance') && count > max;
  return isRequired && (count < min || isTooMany) ? photoRequests[stage](min, max) : undefined;
}

const quantityTexts = {
  loaded: { missing: 'appDriverHint:toast.pleaseLoadCount', wrong: 'appDriverHint:toast.correctLoadingCountTips' },
  unloaded: {
    missing: 'appDriverHint:toast.pleaseInputUnloadCount',
    wrong: 'appDriverHint:toast.correctUnloadingCountTips',
  },
} as const;

export function quantityFault(kind: keyof typeof quantityTexts, quantity: string, goods: Goods) {
  if (!quantity) return t(quantityTexts[kind].missing);
  const limit = getInputLimit(goods, goods.vehiclesType as VehiclesType);
  const isInRange = /^\d+\.?\d*$/.test(quantity) && Number(quantity) > 0 && Number(quantity) <= limit;
  return isInRange ? undefined : t(quantityTexts[kind].wrong, { limitCount: `${limit}${goods.unitName ?? ''}` });
}

/** A quantity as the platform takes it. Goods of the unit "cube" are one piece, whatever they weigh. */
export const amountsOf = (quantity: string, goods: Goods) => ({
  tonNumber: getTransportTonCount(goods, quantity),
  unitAmount: goods.unitType === 'cube' ? (1 as const) : NumberFormat.formatWeightNumber(quantity),
});
