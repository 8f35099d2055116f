import { px2dp, px2sp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { DetailCard } from '@/components/DetailCard';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type { PayVoucher } from '@/model/api';
import { colors, textStyles } from '@/shell/base/theme';
import { balanceText } from '@/shell/settings/NumberFormat';
import { Stamp } from './Stamp';

/** The proof of a payment, which the driver shows at the gate. */
export function PaymentVoucher({ payData }: { payData: Partial<PayVoucher> }) {
  const [whole, fraction] = balanceText(payData.transactionAmt || 0).split('.');
  return (
    <>
      <View style={styles.head}>
        <Text role="heading" style={textStyles.heading}>
          {t('pay.ind_45' /* 支付凭证 */)}
        </Text>
        <Text style={styles.amount}>
          ￥<Text style={styles.whole}>{whole}</Text>
          {fraction && `.${fraction}`}
        </Text>
        <Text style={textStyles.body}>{payData.orderPaymentName}</Text>
      </View>
      <Fact name="pay.ind_48" value={payData.currentDateTime} />
      <Fact name="pay.ind_49" value={payData.consignment_CreateDateTime} />
      <Fact name="pay.ind_50" value={payData.payDate} />
      <DetailCard style={styles.box}>
        <Fact name="pay.ind_53" value={[payData.plateNumber, payData.trailerPlateNumber].filter(Boolean).join('-')} />
      </DetailCard>
      <DetailCard style={styles.box}>
        <Fact name="pay.ind_57" value={payData.shipperName} />
        <View style={styles.divider} />
        <Fact name="pay.ind_63" value={payData.carrierName} />
      </DetailCard>
      <DetailCard style={styles.box}>
        <Fact name="pay.ind_123" value={payData.pickUp_Address} />
        <View style={styles.divider} />
        <Fact name="pay.ind_129" value={payData.receive_Address} />
      </DetailCard>
      <DetailCard title={t('pay.ind_83' /* 付款信息 */)}>
        <Fact name="pay.ind_87" value={payData.transactionStatus_Text} />
        <Fact name="pay.ind_92" value={payData.payerOpenId} />
        <Fact name="pay.ind_97" value={payData.outTradeNo} />
        <Fact name="pay.ind_102" value={payData.bankNo} />
      </DetailCard>
      <Stamp text="labels.feePaid" ink={colors.start} size={95} style={styles.stamp} />
    </>
  );
}

const Fact = ({ name, value }: { name: TextKey; value?: string }) => (
  <Text style={styles.fact}>
    <Text style={textStyles.label}>{t(name)}: </Text>
    {value}
  </Text>
);

const styles = StyleSheet.create({
  head: { alignItems: 'center', rowGap: space.xs, paddingVertical: space.m },
  amount: { ...textStyles.heading, color: colors.themeText },
  whole: { fontSize: px2sp(32) },
  box: { paddingVertical: space.s },
  fact: { ...textStyles.body, paddingVertical: space.xs },
  divider: { height: 1, marginVertical: space.xs, backgroundColor: colors.separator },
  stamp: { position: 'absolute', top: px2dp(8), right: px2dp(8) },
});
