import { space } from 'orvik-app-basic-module';
import { StyleSheet } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { textStyles } from '@/shell/base/theme';
import { maskedPhone } from '@/utils/masks';
import { CardForm } from './CardForm';
import { CardFormView, inputOf } from './CardFormView';
import { preBindCard } from './cardRequests';
import { cardRows } from './cardRows';

const SECONDS_BETWEEN_CODES = 120;

/** Takes the code that a bank has sent for a card. */
export default class SmsAuthentication extends BasePage<SceneProps<'SmsAuthentication'>> {
  private readonly form = new CardForm();
  private readonly runner = new RequestRunner();
  private isFirstCount = true;

  override renderView() {
    const { form, runner } = this;
    const sentTo = `${t('labels.codeSentTo' /* 验证码已发送至 */)} ${maskedPhone(this.props.params.phoneNumber)}`;
    return (
      <CardFormView
        titleBar={{ title: t('labels.smsCheck' /* 短信验证 */) }}
        form={form}
        rows={[
          () => ({ rowType: 'plainText', plainText: sentTo, plainTextStyle: styles.sentTo }),
          () => ({
            ...inputOf(form, cardRows.code),
            rowType: 'inputCode',
            time: SECONDS_BETWEEN_CODES,
            isAutoCountdown: true,
            shouldStartCountdown: this.sendCode,
          }),
        ]}
        button={{ text: t('OpenAccountPA.stoo192_1' /* 确认 */), onClick: this.confirm, runner }}
      />
    );
  }

  /** The first call only starts the countdown: the bank has already sent a code when the page opens. */
  private readonly sendCode = () => {
    if (this.isFirstCount) {
      this.isFirstCount = false;
      return true;
    }
    const { params, onResent } = this.props;
    return this.runner.run(() =>
      preBindCard(params, this.isOpen, ({ requestNo }) => requestNo && onResent?.(requestNo)),
    );
  };

  private readonly confirm = () => {
    if (!this.isVisible) return;
    this.close();
    this.props.callBack(this.form.verifyCode);
  };
}

const styles = StyleSheet.create({
  sentTo: { ...textStyles.label, paddingHorizontal: space.l, paddingVertical: space.m },
});
