import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { ETransactionStatus } from '@/model/BillEnums';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { readEntry } from './Ledger';
import { Receipt, statusColor } from './Receipt';

/** The details of a recharge, taken from its row in the ledger. */
export default class RechargeDetail extends BasePage<SceneProps<'RechargeDetail'>> {
  override renderView() {
    const { item } = this.props;
    const status = item.transactionStatus_Text;
    const rows = [
      { title: t('labels.topUpTime' /* 充值时间 */), value: item.createTime_str },
      { title: t('labels.topUpStatus' /* 充值状态 */), value: statusText(status), color: statusColor(status) },
    ];
    return (
      <Page titleBar={{ title: t('labels.topUpDetails' /* 充值详情 */) }}>
        <Receipt title={t('labels.topUpAmount' /* 充值金额 */)} amount={readEntry(item).amount} rows={rows} />
      </Page>
    );
  }
}

function statusText(status: string | undefined) {
  if (status === ETransactionStatus.成功) return t('labels.topUpSucceeded' /* 充值成功 */);
  return status === ETransactionStatus.失败 ? t('labels.topUpFailed' /* 充值失败 */) : status;
}
