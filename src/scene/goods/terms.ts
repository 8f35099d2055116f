import { Failure } from 'orvik-app-basic-module';
import { isNotSet } from 'orvik-app-basic-module/dates';
import { handleSourceCardData } from '@/components/cards/data/detailCards';
import { getPrice } from '@/components/cards/data/price';
import { getComment } from '@/components/cards/data/texts';
import { t } from '@/i18n/I18nManager';
import type { ScrambleOrder } from '@/model/api';
import { FindGoodsUtils } from '@/stores/grab/FindGoodsUtils';
import { withTimeout } from '@/utils/withTimeout';

/**
 * In ms. A phone takes as long to find a position. If the driver waited longer, he could lose the goods to another one.
 */
const PATIENCE = 1000;

/**
 * For goods that other drivers want, too: waits a second at most. If the request fails or takes longer, `known` counts.
 */
export const withinASecond = <Result>(look: Promise<Result>, known?: Result) =>
  withTimeout(look, PATIENCE, 'The goods do not come.').catch(() => known);

/**
 * What a driver agrees to when he takes goods: price, places, goods, loading time, liability and remark, and whether he
 * changes his bid. What is left of published goods is no part of it: that changes with every grab, and the platform
 * judges it.
 */
function termsOf(plan: ScrambleOrder, isPublished: boolean) {
  const { price, planQty, unit } = handleSourceCardData(plan, isPublished);
  const shownPrice = getPrice(Boolean(plan.isTransportPriceShow), { ...plan, price });
  const stops = plan.transprotViaList ?? plan.sourceOrderViaList ?? [];
  const fees = plan.orderPaymentIsOpen ? (plan.orderPayOptions ?? []) : [];
  const terms = [
    plan.scrambleClass,
    FindGoodsUtils.isRebid(plan),
    shownPrice && [Number(shownPrice) || shownPrice, plan.priceUnit_txt],
    Number(plan.scrambleLowestPrice) || 0,
    Number(plan.scrambleHighestPrice) || 0,
    fees.map(({ optionsName, optionsPrice }) => `${optionsName ?? ''} ${Number(optionsPrice) || 0}`).sort(),
    [plan.deliveryName, plan.deliveryAddress],
    stops.map(({ name, address }) => [name, address]),
    [plan.receivingName, plan.receivingAddress],
    plan.goodsName,
    [!isNotSet(plan.deliveryTime) && plan.deliveryTime, plan.payWay_Text, getComment(plan.comment)],
    [plan.cargoDamageType_Text, plan.cargoDamageVerifyType_Text, plan.lossUnit_Text],
    [Number(plan.lossRate) || 0, Number(plan.goodsPrice) || 0],
    [plan.riseWeightVerifyType_Text, Number(plan.riseWeight) || 0, plan.riseWeightUnit_Text],
    [plan.moreVerifyType_Text, Number(plan.moreCompensation) || 0, Number(plan.moreCompensationMultiple) || 0],
    !isPublished && [Number(planQty) || 0, Number(plan.qty) || 0, unit],
  ];
  // For the platform a missing field, null and an empty text mean the same.
  return JSON.stringify(terms, (_name, value) => value || undefined);
}

export const haveSameTerms = (one: ScrambleOrder, other: ScrambleOrder, isPublished: boolean) =>
  termsOf(one, isPublished) === termsOf(other, isPublished);

/** Tells the driver that the order or waybill has changed. To be called instead of sending anything. */
export const sayChanged = () => new Failure('refused').tell(t('labels.planChanged' /* 内容已变更，请核对后再操作 */));
