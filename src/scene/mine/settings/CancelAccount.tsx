import { Toast } from 'orvik-app-basic-module';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { AgreementRow } from '@/components/CommonRow/fields/AgreementRow';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { colors } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { closeAccount, endingRunner } from './accountEnding';
import { EndingWarning } from './warnings';

/** Closes the account for good. */
export default class CancelAccount extends BasePage {
  private isCheckAgree = false;

  private readonly tick = (isTicked: boolean) => {
    this.isCheckAgree = isTicked;
  };

  private readonly confirm = (goOn: () => void) => {
    if (!this.isCheckAgree)
      return Toast.fail(t('appDriverHint:toast.account_cancel_row31' /* 请同意《平台账户注销须知》 */));
    // Not the usual confirmation, whose `onCancel` is also called by the back key and by a tap beside the dialog.
    this.showModal({
      type: ModalEnum.Common,
      title: t('mine.can_36' /* 您是否要注销 */),
      content: t('mine.can_37' /* 账号注销后将无法再使用此账号，各项信息将被清空，… */),
      buttons: [
        { text: t('mine.can_39' /* 仍然注销 */), isCancel: true, onClick: goOn },
        { text: t('mine.can_38' /* 暂不注销 */) },
      ],
      backdropPressToClose: false,
      blankBackPress: false,
    });
  };

  override renderView() {
    const title = t('mine.can_70' /* 注销账号 */);
    const foot = (
      <>
        <AgreementRow
          agreementTips={t('mine.can_62' /* 已阅读并同意 */)}
          agreementContent={t('mine.can_63' /* 平台账户注销须知 */)}
          agreementEnd=""
          TypeId="cancellationAccount"
          callBack={this.tick}
        />
        <SubmitButton
          text={t('mine.can_79' /* 确定 */)}
          color={colors.alert}
          isCanRequest={this.confirm}
          request={closeAccount}
          runner={endingRunner()}
        />
      </>
    );
    return (
      <Page titleBar={{ title }} bottom={foot}>
        <EndingWarning
          title={title}
          note={t('mine.can_74' /* 注销提醒，请确保所有交易已完结且无纠纷 */)}
          consequences={[
            t('mine.can_75_1' /* 1.注销后您将不能再次登录此账号，且无法找回 */),
            t('mine.can_75_2' /* 2.注销后您账号下的各项信息将被清空，且无法恢复 */),
            t('mine.can_75_3' /* 3.注销后您此账户的财产将被冻结 */),
          ]}
        />
      </Page>
    );
  }
}
