import { action, observable } from 'mobx';
import { Observer } from 'mobx-react-lite';
import { BOUNCE_TIME, OnceTouch, px2dp, px2sp, RowTouch, space, Toast } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { TypedInput } from '@/components/TypedInput';
import { t } from '@/i18n/I18nManager';
import type { BankCardItem, WithdrawReply } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneArguments, SceneKey, SceneProps } from '@/shell/base/scenes';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { balanceText } from '@/shell/settings/NumberFormat';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { PayStore } from '@/stores/wallet/PayStore';
import { jump2ResetPwd } from '@/stores/wallet/steps';
import { decimalInputOptions } from '@/utils/cleanInput';
import { faultOfAmount } from './amounts';
import { type Withdrawal, withdraw, withdrawalRunner } from './withdrawal';
import { CardLine, cardSheet, passwordSheet } from './withdrawalSheets';

/** Takes money out of the wallet, onto one of the driver's cards. */
export default class BalanceCash extends BasePage<SceneProps<'BalanceCash'>> {
  private readonly balance = new NeededRecord(() => PayStore.getBalance(), { isUsable: Boolean });
  @observable private accessor amount = '';
  @observable private accessor cardId: string | undefined;

  /** The driver can't leave while a withdrawal is running: he would not learn whether his money was withdrawn. */
  override readonly onBack = () =>
    withdrawalRunner().isRunning ? Toast.info(t('labels.withdrawalRunning' /* 提现处理中，请稍候 */)) : this.close();

  override initData() {
    this.reloadOn(['foreground'], () => void PayStore.getBalance());
  }

  override fetchData() {
    this.balance.load();
  }

  override renderView() {
    const { card } = this;
    const { missing } = this.balance;
    const foot = (
      <>
        <Text style={styles.provider}>{PayStore.getWalletChangelText}</Text>
        <SubmitButton
          text={t('pay.bal_322' /* 提现 */)}
          disable={Boolean(missing) || !card}
          runner={withdrawalRunner()}
          onceTouchTime={BOUNCE_TIME}
          onClick={this.submit}
        />
      </>
    );
    return (
      <Page titleBar={{ title: t('pay.bal_322' /* 提现 */) }} isLocked={withdrawalRunner().isRunning} bottom={foot}>
        {card && (
          <OnceTouch style={styles.card} onceTouchTime={BOUNCE_TIME} onPress={this.askCard}>
            <Text style={textStyles.label}>{t('labels.receivingCard' /* 到账银行卡 */)}</Text>
            <View style={styles.line}>
              <View style={styles.wide}>
                <CardLine card={card} />
              </View>
              <Arrow size={16} />
            </View>
            <Text style={textStyles.note}>{t('language.ind_79' /* 预计两小时到账 */)}</Text>
          </OnceTouch>
        )}
        <View style={styles.card}>
          {missing ? <MissingRecord {...missing} /> : <Observer>{() => this.renderAmount()}</Observer>}
        </View>
      </Page>
    );
  }

  private renderAmount() {
    const { drowMoney, persion_Commission } = PayStore;
    return (
      <>
        <Text style={textStyles.label}>{t('labels.withdrawalAmount' /* 提现金额 */)}</Text>
        <RowTouch style={[styles.line, styles.underlined]}>
          <Text style={styles.figures}>¥</Text>
          <TypedInput
            style={[styles.figures, styles.input]}
            aria-label={t('labels.withdrawalAmount' /* 提现金额 */)}
            inputMode="decimal"
            autoComplete="off"
            value={this.amount}
            {...decimalInputOptions('元')}
            onChangeText={this.setAmount}
          />
        </RowTouch>
        <View style={styles.line}>
          <Text style={[textStyles.label, styles.wide]}>
            {t('pay.bal_106' /* 可提现余额{{drowMoney}}元 */, { drowMoney: balanceText(drowMoney) })}
          </Text>
          <OnceTouch style={styles.all} onceTouchTime={BOUNCE_TIME} onPress={() => this.setAmount(String(drowMoney))}>
            <Text style={textStyles.link}>{t('labels.withdrawAll' /* 全部提现 */)}</Text>
          </OnceTouch>
        </View>
        <Text style={textStyles.note}>
          {t('pay.bal_376' /* 本次提现手续费：{{persion_Commis… */, {
            persion_Commission: balanceText(persion_Commission),
          })}
        </Text>
      </>
    );
  }

  private get card() {
    const { bankData } = this.props;
    return bankData.find(({ id }) => id === this.cardId) ?? bankData[0];
  }

  private readonly setAmount = action((amount: string) => {
    this.amount = amount;
  });

  private readonly askCard = () => this.showModal(cardSheet(this.props.bankData, this.card, this.chooseCard));

  private readonly chooseCard = action(({ id }: BankCardItem) => {
    this.cardId = id;
    this.hideModal();
  });

  private readonly submit = () => {
    const { card, amount } = this;
    const fault = faultOfAmount(amount, PayStore.drowMoney);
    if (fault) return Toast.fail(t(fault));
    if (!card) return;
    const withdrawal = { card, money: Number(amount), fee: PayStore.persion_Commission };
    if (!PayCenterStore.isCheckPwd) return this.send(withdrawal, '');
    this.showModal(passwordSheet(withdrawal, (payPwd) => this.send(withdrawal, payPwd), this.resetPayPwd));
  };

  private readonly resetPayPwd = () => {
    this.hideModal();
    void jump2ResetPwd();
  };

  /** Hides the password sheet first: its close button would look like a way to cancel the withdrawal. */
  private send(withdrawal: Withdrawal, payPwd: string) {
    this.hideModal();
    return withdraw(withdrawal, payPwd, {
      onAccepted: (reply) => this.showAccepted(reply, !payPwd),
      onUnknown: () => this.giveWayTo('BalanceList'),
    });
  }

  private showAccepted({ belongId: orderNumber, content: url }: WithdrawReply, isConfirmedOnPage: boolean) {
    if (isConfirmedOnPage && url)
      this.giveWayTo('CommonWebPage', { url, orderNumber, title: t('pay.bal_322' /* 提现 */) });
    else if (orderNumber) this.giveWayTo('BalanceCashDetail', { orderNumber, fromCash: true });
    else this.giveWayTo('BalanceList');
  }

  /** Replaces this page, so that the driver can't go back to the filled form. */
  private giveWayTo<Key extends SceneKey>(key: Key, ...params: SceneArguments<Key>) {
    this.onceVisible(() => Actions.replace(key, ...params));
  }
}

const styles = StyleSheet.create({
  card: { ...whiteCard, marginHorizontal: space.l, rowGap: space.s },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: space.s },
  wide: { flex: 1 },
  underlined: { borderBottomWidth: 1, borderColor: colors.line },
  figures: { fontSize: px2sp(28), fontWeight: 'bold', color: colors.text },
  input: { flex: 1, minWidth: 0, minHeight: px2dp(52), padding: 0, outlineWidth: 0 },
  all: { justifyContent: 'center', minHeight: 44 },
  provider: { ...textStyles.note, paddingHorizontal: space.l, paddingBottom: space.s, textAlign: 'center' },
});
