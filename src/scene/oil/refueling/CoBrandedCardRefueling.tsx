import { action, observable, observableRef } from 'mobx';
import { px2dp, px2sp, RowTouch, Toast } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { Page } from '@/components/Page';
import { TypedInput } from '@/components/TypedInput';
import { t } from '@/i18n/I18nManager';
import type { StationFuelItem } from '@/model/api';
import { FuelButton, PriceLines, StationHead, stationStyles } from '@/scene/oil/stations/stationParts';
import { Actions } from '@/shell/base/Actions';
import { colors, textStyles } from '@/shell/base/theme';
import { NumberFormat } from '@/shell/settings/NumberFormat';
import { cleanMoney } from '@/utils/cleanInput';
import { OilCardChooserRow } from './CardChooser';
import { actualPayment, amountIn, payByCard } from './cardPayment';
import { paymentRunner } from './payments';
import { RefuelingPage } from './RefuelingPage';

/** The driver enters what the station is to receive, and pays it with his card and its password. */
export default class CoBrandedCardRefueling extends RefuelingPage {
  @observable private accessor typed = '';
  @observableRef private accessor fuel = this.props.selectFuel;

  override renderView() {
    const { itemData } = this.props;
    const { fuel } = this;
    const amount = amountIn(this.typed);
    const isPaying = paymentRunner().isRunning;
    return (
      <Page
        titleBar={{ title: t('mine.cob_95' /* 联名卡加油 */), isShowGradient: true }}
        bottom={<SubmitButton text={t('mine.cob_138' /* 立即支付 */)} runner={paymentRunner()} onClick={this.pay} />}
      >
        <View style={stationStyles.card}>
          <StationHead station={itemData} addressLabel={t('mine.cob_105' /* 地址： */)} />
        </View>
        <View style={[stationStyles.card, stationStyles.row]}>
          <FuelButton fuel={fuel} />
          <PriceLines
            fuel={fuel}
            price={NumberFormat.formatMoneyNumber(fuel.fmt_price_after_rate)}
            unit={t('mine.cob_107' /* 元/升 */)}
          />
        </View>
        <View style={stationStyles.card}>
          <Text style={textStyles.body}>
            {t('mine.cob_117' /* 加油金额： */)}
            <Text style={textStyles.note}>{t('Oil.osl_100' /* 请输入加油站应收加油金额 */)}</Text>
          </Text>
          <RowTouch style={[stationStyles.row, styles.field]}>
            <Text style={styles.large}>¥</Text>
            <TypedInput
              style={[styles.large, styles.input]}
              aria-label={t('mine.cob_122' /* 请输入加油金额 */)}
              placeholder={t('mine.cob_122' /* 请输入加油金额 */)}
              placeholderTextColor={colors.placeholder}
              inputMode="decimal"
              readOnly={isPaying}
              value={this.typed}
              read={typedAmount}
              takesDecimals
              onChangeText={this.onChangeText}
            />
          </RowTouch>
          {amount !== '' && (
            <Text style={textStyles.price}>
              {t('Oil.osl_101' /* 实付金额： */) + actualPayment(amount, fuel) + t('mine.cob_129' /* 元 */)}
            </Text>
          )}
          {/* An earlier payment is still running: says why no amount can be entered. */}
          {isPaying && amount === '' && (
            <Text style={textStyles.body}>
              {t('labels.paymentNotKnown' /* 支付结果尚未确认，请勿重复支付，请稍后在交易明细… */)}
            </Text>
          )}
        </View>
        <View style={stationStyles.card}>
          <OilCardChooserRow card={this.card} onPick={(card) => this.setCard(card)} disable={isPaying} />
        </View>
      </Page>
    );
  }

  @action protected forgetOrder() {
    this.typed = '';
    // Closes the keypad if it is open: it would still pay the old amount.
    if (Actions.currentScene === 'CheckPayPwd') Actions.popTo('CoBrandedCardRefueling');
  }

  private readonly onChangeText = action((text: string) => {
    this.typed = text;
    const refusal = t('appDriverHint:toast.oil_10' /* 加油金额输入错误 */);
    if (!text || amountIn(text) !== text) Toast.fail(refusal);
    else Toast.takeBack(refusal);
  });

  private readonly setFuel = action((fuel: StationFuelItem) => {
    this.fuel = fuel;
  });

  private readonly pay = () => {
    const money = amountIn(this.typed);
    if (money) payByCard({ ...this.order, selectFuel: this.fuel, money }, this.setFuel);
    else Toast.fail(t('appDriverHint:toast.oil67' /* 请输入加油金额 */));
  };
}

/** Nobody refuels for less than one yuan. So in ".5" digits are missing before the point, and it stays as typed. */
const typedAmount = (text: string) => (/^[.。．]/.test(text) ? text : cleanMoney(text));

const styles = StyleSheet.create({
  field: { borderBottomWidth: 1, borderColor: colors.line },
  large: { fontSize: px2sp(22), color: colors.text },
  input: { flex: 1, minWidth: 0, minHeight: Math.max(44, px2dp(48)), padding: 0, outlineWidth: 0 },
});
