import { Picture, px2dp, px2sp, space, Toast } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { InfoRows, type ShownInfoRow } from '@/components/InfoRows';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneProps } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { colors, textStyles } from '@/shell/base/theme';
import { goHomeKeepingForms } from '@/stores/certification/interruptedForms';
import { discountOf, getPayment, getTopUp, type OilTransactionRecord, yuan } from './transactions';

/** One top-up or payment. After a payment it is the driver's receipt. */
export default class OilItemTransactionDetails extends BasePage<SceneProps<'OilItemTransactionDetails'>> {
  private readonly record = new NeededRecord(() => (this.props.isIncome ? getTopUp : getPayment)(this.props.orderId), {
    isUsable: Boolean,
  });

  override fetchData() {
    this.record.load();
  }

  /**
   * If the receipt has not loaded, the driver is told again that he has paid. Otherwise he would go back to the pump's
   * page with nothing but an error, and might pay again.
   */
  override clearData() {
    if (this.props.isShowFinish && this.record.missing && session.isOpen)
      Toast.success(t('labels.paymentSucceeded' /* 支付成功 */));
  }

  override renderView() {
    const { isIncome, isShowFinish } = this.props;
    const { value: record = {}, missing } = this.record;
    const amount = yuan(record.transferAmount);
    const finish = <SubmitButton text={t('Oil.detail_47_2' /* 完成 */)} onClick={goHomeKeepingForms} />;
    return (
      <Page
        titleBar={{ title: t('Oil.detail_47_1' /* 交易详情 */), isShowGradient: true }}
        background={colors.white}
        bottom={isShowFinish && finish}
      >
        <View style={styles.head}>
          <Picture source={Images.oil.oil_default_icon} style={styles.icon} />
          <Text style={styles.station}>{record.oilStationName}</Text>
          <Text style={styles.amount}>{amount && (isIncome ? '+' : '-') + amount}</Text>
          <Text style={textStyles.label}>{t('labels.amountPaid' /* 实付金额 */)}</Text>
        </View>
        <View style={styles.rows}>
          {missing ? <MissingRecord {...missing} /> : <InfoRows rows={rowsOf(record)} align="right" />}
        </View>
      </Page>
    );
  }
}

function rowsOf(record: OilTransactionRecord): ShownInfoRow[] {
  return [
    { title: t('Oil.osl_97' /* 油站订单金额 */), value: Number(record.order_Amount) ? yuan(record.order_Amount) : '' },
    {
      title: t('Oil.osl_96' /* 优惠金额 */),
      value: discountOf(record),
      icon: Images.common.discount_icon,
      color: colors.themeText,
    },
    { title: t('mine.oil_56' /* 交易状态 */), value: record.transactionStatus },
    { title: t('mine.oil_39' /* 交易类型 */), value: record.transactionType },
    { title: t('mine.oil_40' /* 交易时间 */), value: record.transactionTime },
    { title: t('mine.oil_41' /* 业务流水号 */), value: record.transferSerialNum },
    { title: t('mine.oil_42' /* 油卡余额 */), value: yuan(record.oilBalance) },
  ];
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: space.s, padding: space.xl },
  icon: { width: px2dp(44), height: px2dp(44) },
  station: { ...textStyles.body, textAlign: 'center' },
  amount: { ...textStyles.heading, fontSize: px2sp(28) },
  rows: { marginHorizontal: space.l, paddingTop: space.m, borderTopWidth: 1, borderColor: colors.line },
});
