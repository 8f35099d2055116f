import { observable } from 'mobx';
import { px2sp, space } from 'orvik-app-basic-module';
import { type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import { AccountPage } from '@/components/account/AccountPage';
import { AgreementRow } from '@/components/CommonRow/fields/AgreementRow';
import { t } from '@/i18n/I18nManager';
import config from '@/model/forms/WXBindPhoeFormConfig.json';
import { Actions } from '@/shell/base/Actions';
import { GuideType } from '@/shell/base/events';
import type { SceneProps } from '@/shell/base/scenes';
import { colors } from '@/shell/base/theme';
import { sendVerifyCode } from '@/stores/account/sendVerifyCode';
import { GuideManager } from '@/stores/notices/guides';
import { canBindPhone } from './checks';
import { LoginFlow } from './LoginFlow';
import { wxSmsLogin } from './weChatAccount';

/** A WeChat user without an account says which phone is his. */
export default class WXBindPhoe extends AccountPage<SceneProps<'WXBindPhoe'>> {
  override readonly state = observable({ phone: '', checkcode: '' });
  protected readonly config = config;
  protected override readonly pageOptions = { addView: () => this.renderAgreement() };
  private isCheckAgree = false;

  /** This scene has replaced the login screen, so there may be no other one below it. */
  override readonly onBack = () => (Actions.depth > 0 ? this.close() : Actions.replace('LoginScreen'));

  override clearData() {
    LoginFlow.leaveLogin();
  }

  readonly shouldStartCountdown = () => sendVerifyCode(this.state.phone, 'logon');

  readonly onLayout = (event: LayoutChangeEvent) => GuideManager.sendGuideEvent(event, GuideType.Register);

  readonly getCustomView = () => (
    <Text style={styles.tip}>{t('WXBindPhoe.pagw103' /* 已关联微信账号，请绑定您的手机号 */)}</Text>
  );

  protected isComplete() {
    return canBindPhone(this.state, this.isCheckAgree);
  }

  protected submit() {
    return wxSmsLogin(this.props.openId, this.state.phone, this.state.checkcode);
  }

  private renderAgreement() {
    return (
      <AgreementRow
        agreementTips={t('WXBindPhoe.readAndAgree' /* 已阅读并同意 */)}
        agreementContent={t('WXBindPhoe.registerAgreement' /* 《用户注册协议》 */)}
        agreementEnd=""
        TypeId="registrationAgreement"
        callBack={(hasAgreed) => {
          this.isCheckAgree = hasAgreed;
        }}
      />
    );
  }

  override renderView() {
    return <View style={styles.page}>{super.renderView()}</View>;
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  tip: { padding: space.l, fontSize: px2sp(15), color: colors.placeholder },
});
