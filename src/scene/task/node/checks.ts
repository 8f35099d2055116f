/** Each check gives what the driver is told, or nothing when all is well. */
import { Toast } from 'orvik-app-basic-module';
import { getInputLimit, getTransportTonCount } from '@/components/cards/data/quantities';
import { getWeightUnit } from '@/components/cards/data/texts';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { NumberFormat } from '@/shell/settings/NumberFormat';
import { isByVessel } from '@/stores/certification/certification';
import type { PhotoRule } from '@/stores/waybill/nodes';

type Goods = Pick<ConsignmentDetail, 'unitType' | 'proportion' | 'unitName' | 'vehiclesType'>;

/** The nodes that have photos, by the status to which they lead. */
export type PhotoStage = 'loadable' | 'onRoad' | 'arrived' | 'acceptance';

/** Whether there is no fault. If there is one, the driver is told of the first. */
export function passes(...faults: (string | false | undefined)[]) {
  const fault = faults.find(Boolean);
  if (fault) Toast.fail(fault);
  return !fault;
}

const photoRequests: Record<PhotoStage, (min: number, max: number) => string> = {
  loadable: () => t('appDriverHint:toast.uploadLoadImage' /* 请上传装货现场图片 */),
  onRoad: (loadingMinImageCount, loadingMaxImageCount) =>
    t('appDriverHint:toast.uploadLoadImageCountTips' /* 请上传{{loadingMinImageCoun… */, {
      loadingMinImageCount,
      loadingMaxImageCount,
    }),
  arrived: () => t('appDriverHint:toast.uploadArriveStationImage' /* 请上传到站现场图片 */),
  acceptance: (signMinImageCount, signMaxImageCount) =>
    t('appDriverHint:toast.uploadSignImageCountTips' /* 请上传{{signMinImageCount}}… */, {
      signMinImageCount,
      signMaxImageCount,
    }),
};

export function photoCountFault(stage: PhotoStage, count: number, rule: Omit<PhotoRule, 'skipsSheet'>) {
  const { isRequired, min, max } = rule;
  // One photo of a site is enough, and its `max` only limits the picker.
  const isTooMany = (stage === 'onRoad' || stage === 'acceptance') && count > max;
  return isRequired && (count < min || isTooMany) ? photoRequests[stage](min, max) : undefined;
}

const quantityTexts = {
  loaded: {
    missing: 'appDriverHint:toast.pleaseLoadCount' /* 请输入装车数量 */,
    wrong: 'appDriverHint:toast.correctLoadingCountTips' /* 请输入正确装车数量(0<数量<={{limitC… */,
  },
  unloaded: {
    missing: 'appDriverHint:toast.pleaseInputUnloadCount' /* 请输入卸车重量 */,
    wrong: 'appDriverHint:toast.correctUnloadingCountTips' /* 请输入正确卸车数量(0<数量<={{limitC… */,
  },
} as const;

/** `recorded` is the quantity that the platform has. If the driver leaves it as it is, its decimals are not checked. */
export function quantityFault(kind: keyof typeof quantityTexts, quantity: string, goods: Goods, recorded = '') {
  if (!quantity) return t(quantityTexts[kind].missing);
  // A comma that is still there may stand for a decimal point, or separate thousands.
  if (quantity.includes(',')) return t('labels.unclearNumber' /* 请只填数字，如1250或12.5，不要加逗号 */);
  const limit = getInputLimit(goods, isByVessel(goods) ? 'cargoVessel' : 'cargoTruck');
  const isInRange = /^\d+\.?\d*$/.test(quantity) && Number(quantity) > 0 && Number(quantity) <= limit;
  if (!isInRange && limit === Number.POSITIVE_INFINITY) return t(quantityTexts[kind].missing);
  if (!isInRange) return t(quantityTexts[kind].wrong, { limitCount: `${limit}${getWeightUnit(goods)}` });
  const isPostedAsTyped = Number(NumberFormat.formatWeightNumber(quantity)) === Number(quantity);
  if (isPostedAsTyped || quantity === recorded) return undefined;
  return t('labels.finestQuantity' /* 数量只能精确到{{finest}} */, {
    finest: `${NumberFormat.finestWeight}${getWeightUnit(goods)}`,
  });
}

/** A quantity as the platform takes it. Goods of the unit "cube" are one piece, whatever they weigh. */
export const amountsOf = (quantity: string, goods: Goods) => ({
  tonNumber: getTransportTonCount(goods, quantity),
  unitAmount: goods.unitType === 'cube' ? (1 as const) : NumberFormat.formatWeightNumber(quantity),
});
