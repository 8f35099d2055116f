import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { PageWebView } from '@/components/web/PageWebView';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import type { SceneProps } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { PayStore } from '@/stores/wallet/PayStore';

/** The bank's page on which the driver signs its terms, before he gives it a card. */
export default class MSSignAuthWebview extends BasePage<SceneProps<'MSSignAuthWebview'>> {
  private readonly ownSession = session.current;
  private isSigned = false;

  override clearData() {
    if (this.ownSession !== session.current) return;
    if (this.props.onBack) this.props.onBack();
    else if (this.isSigned) Actions.push('OpenWalletMS', { isOpen: !PayStore.walletOpenSuccess });
  }

  override renderView() {
    const { url, title, isShowSureBtn } = this.props;
    return (
      <PageWebView
        url={url}
        title={title}
        kind="confidential"
        onMessage={({ data }) => {
          this.isSigned ||= data === 'closeH5';
        }}
        bottom={
          isShowSureBtn && (
            <ButtonRow>
              <BottomButton type="main" text={t('components.pemo_108' /* 确定 */)} onClick={this.close} />
            </ButtonRow>
          )
        }
      />
    );
  }
}
