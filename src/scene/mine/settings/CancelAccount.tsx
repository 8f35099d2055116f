import { Toast } from 'orvik-app-basic-module';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { AgreementRow } from '@/components/CommonRow/fields/AgreementRow';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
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
    if (!this.isCheckAgree) return Toast.fail(t('appDriverHint:toast.account_cancel_row31'));
    // No confirmation with its `onCancel`: that would also hear the back key and a tap beside the dialog.
    this.showModal({
      type: ModalEnum.Common,
      title: t('mine.can_36'),
      content: t('mine.can_37'),
      buttons: [{ text: t('mine.can_39'), isCancel: true, onClick: goOn }, { text: t('mine.can_38') }],
      backdropPressToClose: false,
      blankBackPress: false,
    });
  };

  override renderView() {
    const title = t('mine.can_70');
    const button = (
      <SubmitButton text={t('mine.can_79')} isCanRequest={this.confirm} request={closeAccount} runner={endingRunner} />
    );
    return (
      <Page titleBar={{ title }} bottom={button}>
        <EndingWarning
          title={title}
          note={t('mine.can_74')}
          consequences={[t('mine.can_75_1'), t('mine.can_75_2'), t('mine.can_75_3')]}
        />
        <AgreementRow
          agreementTips={t('mine.can_62')}
          agreementContent={t('mine.can_63')}
          agreementEnd=""
          TypeId="cancellationAccount"
          callBack={this.tick}
        />
      </Page>
    );
  }
}
