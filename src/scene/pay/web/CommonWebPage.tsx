import { Toast } from 'orvik-app-basic-module';
import { recordOf } from '@/components/web/bridge';
import { CustomNativeWebview } from '@/components/web/CustomNativeWebview';
import { t } from '@/i18n/I18nManager';
import { EPayCenterViewNode } from '@/model/BillEnums';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { PayStore } from '@/stores/wallet/PayStore';

/**
 * A page of the bank or payment company. It may report its end more than once, but is closed only once. Then the wallet
 * is loaded again.
 */
export default class CommonWebPage extends BasePage<SceneProps<'CommonWebPage'>> {
  private readonly ownSession = session.current;
  private hasEnded = false;
  /** `closeEvent` has opened a scene. */
  private hasLedOn = false;

  override initData() {
    if (this.props.operType !== EPayCenterViewNode.解绑银行卡) return;
    this.showModal({ type: ModalEnum.Alert, content: t('components.com_23' /* 您当前需要重新绑定银行卡 */) });
  }

  override clearData() {
    if (this.ownSession !== session.current) return;
    void PayStore.getHasWallet();
    this.props.onGone?.();
  }

  override renderView() {
    const { props } = this;
    return (
      <CustomNativeWebview
        {...('html' in props
          ? { html: props.html, bankUrl: targetOf(props.html) }
          : { url: props.url, bankUrl: props.url })}
        title={props.title ?? t('pay.aro_16' /* 钱包 */)}
        isBaofuH5={props.isBaofuH5}
        rightTitle={t('components.com_11' /* 返回首页 */)}
        closeEvent={this.complete}
        onTitleRightBack={() => this.hasLedOn || Actions.popTo('MainScreen')}
        onPayComplete={({ status }) => this.onPayComplete(status)}
        onRecvBF={({ jsonResult }) => this.hear(jsonResult)}
      />
    );
  }

  private hear({ eventName, data }: { eventName?: unknown; data?: unknown }) {
    switch (eventName) {
      case 'onPayComplete':
        return this.onPayComplete(data);
      case 'onTakeResult':
        return this.onTakeResult(recordOf(data));
      case 'onWithdrawSuccess':
        return this.end(() => Toast.success(t('appDriverHint:toast.webPage_row91' /* 提现已申请! */)));
      case 'onRechargeSuccess':
        return this.end(() => Toast.success(t('appDriverHint:toast.webPage_row99' /* 充值已完成! */)));
      case 'onCloseH5':
        return this.end(() => this.props.closeH5?.());
    }
  }

  private onPayComplete(status: unknown) {
    if (status === 'success' || status === true) this.complete();
  }

  private onTakeResult({ result, errorMsg }: Record<string, unknown>) {
    if (result !== true && result !== 'true')
      return Toast.fail(String(errorMsg || t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */)));
    const { orderNumber } = this.props;
    this.end(() => {
      Actions.popTo('MainScreen');
      if (!orderNumber) return;
      // Said here because the bank's page has only asked for a confirmation, and the next page may fail to load.
      Toast.success(t('appDriverHint:toast.webPage_row91' /* 提现已申请! */));
      Actions.push('BalanceCashDetail', { orderNumber, fromCash: true });
    });
  }

  private readonly complete = () =>
    this.end(() => {
      this.hasLedOn = Actions.opensScene(() => this.props.closeEvent?.());
    });

  /** Closes this page before `follow` runs, so that `follow` finds the scenes as they were before this page opened. */
  private end(follow: () => void) {
    if (this.hasEnded) return;
    this.hasEnded = true;
    this.close();
    follow();
  }
}

/** The address to which a bank's form posts itself. */
const targetOf = (html: string) => /<form\b[^>]*\saction\s*=\s*["']?([^"'\s>]+)/i.exec(html)?.[1];
