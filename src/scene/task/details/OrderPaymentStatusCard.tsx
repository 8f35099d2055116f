import { px2dp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { DetailCard } from '@/components/DetailCard';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type { AggregationPayConsignmentStatusEnum, ConsignmentDetail, TransportStatusForDriver } from '@/model/api';
import { colors, textStyles } from '@/shell/base/theme';
import { balanceText } from '@/shell/settings/NumberFormat';
import { Stamp, type StampProps } from './Stamp';

interface Look {
  stamp?: StampProps;
  button?: TextKey;
  note?: TextKey;
}

const due: StampProps = { text: 'labels.feeDue' /* 待支付 */, ink: colors.themeText };

const looks: Partial<Record<AggregationPayConsignmentStatusEnum, Look>> = {
  pay: { stamp: due, button: 'pay.ind_43' /* 去支付 */ },
  fail: { stamp: { text: 'labels.feeNotPaid' /* 支付失败 */, ink: colors.alert }, button: 'pay.ind_44' /* 再次支付 */ },
  success: { stamp: { text: 'labels.feePaid' /* 已支付 */, ink: colors.start }, button: 'pay.ind_45' /* 支付凭证 */ },
  refunding: {
    stamp: { text: 'labels.feeOnItsWayBack' /* 退款中 */, ink: colors.inProgress },
    note: 'pay.status_81' /* 注：退款资金，将返回至原付款账户。 */,
  },
  refundSuccess: {
    stamp: { text: 'labels.feeReturned' /* 已退款 */, ink: colors.faded },
    note: 'pay.status_85' /* 注：退款资金，已返回至原付款账户。 */,
  },
  refundFail: {
    stamp: { text: 'labels.feeNotReturned' /* 退款失败 */, ink: colors.alert },
    note: 'pay.status_83' /* 注：退款失败，请联系平台管理员处理。 */,
  },
};

/** In these statuses of the waybill the fee can no longer be paid. */
const closedStatuses: readonly TransportStatusForDriver[] = [
  'none',
  'refused',
  'closed',
  'backout',
  'cancel',
  'exception',
  'acceptance',
  'carrierRefused',
];

/** Whether the fee can be paid now. */
export const isFeeDue = ({ aggregationPayStatus, status }: ConsignmentDetail) =>
  (aggregationPayStatus === 'pay' || aggregationPayStatus === 'fail') && !closedStatuses.includes(status ?? 'none');

/** The state of the fee that the carrier asks for an order: to be paid, paid, or being refunded. */
export function OrderPaymentStatusCard({ data, callBack }: { data: ConsignmentDetail; callBack: () => void }) {
  const payStatus = data.aggregationPayStatus;
  const { stamp, button, note }: Look = payStatus ? (looks[payStatus] ?? {}) : { stamp: due };
  if (button) {
    const isDisabled = payStatus !== 'success' && !isFeeDue(data);
    return (
      <DetailCard style={styles.row}>
        <View style={styles.fill}>
          <Text style={textStyles.title}>{data.orderPaymentName}</Text>
          <View style={styles.row}>
            <CardButton type="main" disable={isDisabled} text={t(button)} onClick={callBack} />
          </View>
        </View>
        {stamp && <Stamp {...stamp} />}
      </DetailCard>
    );
  }
  return (
    <DetailCard title={data.orderPaymentName}>
      <View style={[styles.row, styles.option]}>
        <Text style={[textStyles.body, styles.fill]}>{data.carrierOrderPaymentSetName}</Text>
        <Text style={styles.price}>¥{balanceText(data.carrierOrderPaymentSetPrice)}</Text>
      </View>
      {note && <Text style={styles.note}>{t(note)}</Text>}
      {stamp && <Stamp {...stamp} style={styles.corner} />}
    </DetailCard>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, rowGap: space.s },
  row: { flexDirection: 'row', alignItems: 'center' },
  option: {
    marginTop: space.s,
    paddingVertical: space.m,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.separator,
  },
  price: { ...textStyles.title, color: colors.themeText },
  note: { ...textStyles.note, marginTop: space.s, color: colors.warning },
  corner: { position: 'absolute', top: 0, right: px2dp(4) },
});
