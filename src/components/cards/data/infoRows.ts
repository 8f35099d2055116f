import { isNotSet } from 'orvik-app-basic-module/dates';
import { CardStatusColor } from '@/components/cards/CardStatusColor';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type { ConsignmentDetail, Num, PaymentItem, ScrambleOrder } from '@/model/api';
import { moneyText, NumberFormat } from '@/shell/settings/NumberFormat';
import { product } from '@/utils/decimal';
import { GoodsTextUtils, quantityOf } from './GoodsTextUtils';
import { getComment, getTransitDayTips, type Maybe, withUnit } from './texts';

const { showFindUnitNameText, showPriceUnitText } = GoodsTextUtils;
const { formatMoneyNumber, formatWeightNumber } = NumberFormat;

/** One line of an information list. */
export interface InfoRow {
  title: string;
  value: Num;
  /** Colour of the value. */
  color?: string;
}

type Value = Maybe<Num | false>;

/** A page shows only what its record has. */
export const getSendInfoData = (rows: readonly { title: string; value?: Value }[]) =>
  rows.filter((row): row is InfoRow => Boolean(row.value));

const rowsOf = (values: Partial<Record<TextKey, Value>>) =>
  getSendInfoData(Object.entries(values).map(([key, value]) => ({ title: t(key as TextKey), value })));

/** The platform sends 0 for a figure that is not set, also as "0.00". */
const ifSet = (amount: Maybe<Num>, unit: Maybe<string>, format: (amount: Num) => Num = String) =>
  amount && Number(amount) !== 0 && withUnit(format(amount), unit);

export function handleDeliveryInfo(
  record: Maybe<Omit<Partial<ConsignmentDetail>, 'vehiclesType'>>,
  isPlan: boolean,
  isFindGoods = false,
) {
  if (!record) return [];
  const { planQty, unit } = quantityOf(record);
  return rowsOf({
    'components.car_535' /* 货品名称 */: record.goods,
    'components.car_536' /* 车型 */: record.carTypeName,
    'components.car_537' /* 排放标准 */: record.emissionTypeNameStr,
    'components.car_538' /* 车长 */: ifSet(record.carLength, ` ${t('components.car_42' /* 米 */)}`),
    'components.car_539' /* 任务数量 */: isFindGoods
      ? withUnit(record.qty, showFindUnitNameText(record))
      : withUnit(planQty, unit),
    'components.car_540' /* 提货时间 */: !isNotSet(record.deliveryTime) && record.deliveryTime,
    'components.car_542' /* 在途时间 */: getTransitDayTips(record, isPlan),
    'components.car_545' /* 项目名称 */: record.projectName,
    'components.car_547' /* 货品价值 */: ifSet(record.goodsPrice, showPriceUnitText(record), formatMoneyNumber),
    'components.car_553' /* 货品赔付类型 */: record.cargoDamageType_Text,
    'components.car_554' /* 损耗阈值方式 */: record.cargoDamageVerifyType_Text,
    'components.car_555' /* 损耗阈值 */: ifSet(record.lossRate, record.lossUnit_Text),
    'components.car_556' /* 涨重阈值方式 */: record.riseWeightVerifyType_Text,
    'components.car_557' /* 涨重阈值 */: ifSet(record.riseWeight, record.riseWeightUnit_Text),
    'components.car_558' /* 超量阈值方式 */: record.moreVerifyType_Text,
    'components.car_559' /* 超量阈值 */: ifSet(record.moreCompensation, record.lossUnit_Text),
    'components.car_560' /* 超量赔付倍数 */: ifSet(record.moreCompensationMultiple, t('components.car_568_1' /* 倍 */)),
    'components.car_562' /* 付款 */: record.payWay !== 'none' && record.payWay_Text,
    'components.car_564' /* 线路方式 */: record.distanceType_Text,
    'components.car_565' /* 轴数 */: ifSet(record.axisNumber, ` ${t('components.car_526' /* 轴 */)}`),
    'components.car_566' /* 驾龄 */: record.driveAge,
    'components.car_567' /* 车龄 */: record.carAge,
    'components.car_568' /* 载重 */: ifSet(record.capacity, ` ${t('components.car_437' /* 吨 */)}`, formatWeightNumber),
    'components.car_570' /* 派车备注 */: getComment(record.comment),
  });
}

/** What the driver has asked for or bid, and what came of it. */
export function handleOtherInfo(order: Maybe<Partial<ScrambleOrder>>): InfoRow[] {
  if (!order) return [];
  const { scrambleClass, driverQty, driverPrice, driverTime, driverScrambleStatus_Str: status } = order;
  const isAppointment = scrambleClass === 'appointment';
  const isCall = scrambleClass === 'telReserve';
  const isBid = scrambleClass === 'biddingPrice' && Boolean(driverPrice);
  const quantity = ifSet(driverQty, showFindUnitNameText(order));
  const outcome = rowsOf({ 'components.car_496' /* 抢单状态 */: status });
  const offer = rowsOf({
    'components.car_497' /* 处理原因 */: order.actionReason || order.actionReasonMemo,
    'components.car_498' /* 预约数量 */: isAppointment && quantity,
    'components.car_499' /* 预约时间 */: isAppointment && driverTime,
    'components.car_501' /* 通话时长 */: isCall && order.telMinutes,
    'components.car_502' /* 通话时间 */: isCall && order.telStartTime,
    'components.car_504' /* 报价金额 */: isBid && ifSet(driverPrice, showPriceUnitText(order)),
    'components.car_505' /* 抢单数量 */: isBid && quantity,
    'components.car_506' /* 报价总价 */: isBid && moneyText(product(driverQty, driverPrice)),
    'components.car_507' /* 报价日期 */: isBid && driverTime,
  });
  const color = CardStatusColor.handleStatusColor(status);
  return [...outcome.map((row) => ({ ...row, color })), ...offer];
}

export function handleOrderinfo(payment: Maybe<Partial<PaymentItem>>) {
  if (!payment) return [];
  return rowsOf({
    'components.car_761' /* 交易单号 */: payment.id && payment.outTradeNo,
    'components.car_762' /* 付款账户 */: payment.payerName,
    'components.car_763' /* 当前状态 */: payment.transactionStatus_Text,
    'components.car_764' /* 创建时间 */: payment.createTime && payment.createTime_str,
  });
}
