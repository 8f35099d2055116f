import { formatDate } from 'orvik-app-basic-module/dates';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { WithdrawResult } from '@/model/api';
import { PayCenter } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneProps } from '@/shell/base/scenes';
import { balanceText } from '@/shell/settings/NumberFormat';
import { PayStore } from '@/stores/wallet/PayStore';
import { BankLogo } from './BankLogo';
import { Receipt, statusColor } from './Receipt';

/** How a withdrawal stands. */
export default class BalanceCashDetail extends BasePage<SceneProps<'BalanceCashDetail'>> {
  private readonly result = new NeededRecord(
    () => PayCenter.getWalletService().getWithdrawResult(this.props.orderNumber),
    { isUsable: Boolean },
  );

  override initData() {
    this.reloadOn(['moneyMoved', 'foreground'], () => this.result.load());
  }

  override fetchData() {
    this.result.load();
  }

  override clearData() {
    void PayStore.getBalance();
  }

  override renderView() {
    const { value, missing } = this.result;
    const done = <SubmitButton text={t('labels.done' /* 完成 */)} onClick={() => Actions.popTo('MainScreen')} />;
    return (
      <Page titleBar={{ title: t('labels.withdrawalDetails' /* 提现详情 */) }} bottom={this.props.fromCash && done}>
        {missing && !value && <MissingRecord {...missing} />}
        {value && (
          <Receipt
            logo={<BankLogo icon={value.icon} />}
            title={t('labels.withdrawalAmount' /* 提现金额 */)}
            amount={balanceText(value.withdrawMoney)}
            rows={factsOf(value)}
          />
        )}
      </Page>
    );
  }
}

const factsOf = (result: WithdrawResult) =>
  [
    {
      title: t('components.car_763' /* 当前状态 */),
      value: result.transactionStatus,
      color: statusColor(result.transactionStatus),
    },
    { title: t('labels.withdrawalBank' /* 提现银行 */), value: result.bankName },
    { title: t('labels.withdrawalFee' /* 手续费 */), value: balanceText(result.serviceFee) },
    { title: t('labels.withdrawalTime' /* 申请时间 */), value: formatDate(result.createTime) },
    { title: t('components.car_761' /* 交易单号 */), value: result.outTradeNo },
    { title: t('labels.accountBalance' /* 账户余额 */), value: balanceText(result.balance) },
    { title: t('labels.remark' /* 备注 */), value: result.remark },
  ].filter(({ value }) => value && value !== 'none');
