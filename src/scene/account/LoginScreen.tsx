import { action, observable, reaction } from 'mobx';
import { OnceTouch, px2dp, px2sp, radius, screenHeight, space, Toast } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { AgreementRow } from '@/components/CommonRow/fields/AgreementRow';
import { Page } from '@/components/Page';
import { barOnTheme } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import { StorageKeys } from '@/model/StorageKeys';
import testIds from '@/model/testIds.json';
import { HubConnector } from '@/net/HubConnector';
import { StorageUtil } from '@/platform/StorageUtil';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { inBackground } from '@/shell/base/background';
import { GuideType } from '@/shell/base/events';
import { Images } from '@/shell/base/Images';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { fetchCipher } from '@/stores/account/cipher';
import { LoginStore } from '@/stores/account/LoginStore';
import { LoginTab, LoginType, LoginTypeStore } from '@/stores/account/LoginTypeStore';
import { sendVerifyCode } from '@/stores/account/sendVerifyCode';
import { GuideManager, GuideStore } from '@/stores/notices/guides';
import { developerAccess } from '@/utils/appProfile';
import { cleanCode } from '@/utils/cleanInput';
import { LoginFlow } from './LoginFlow';
import { LoginInput, LoginPhoneInput, LoginPwdInput } from './LoginInput';
import { LoginTabs } from './LoginTabs';
import { WeChatEntry } from './WeChatEntry';

/** Where a driver logs in, in the way that the platform allows. */
export default class LoginScreen extends BasePage<SceneProps<'LoginScreen'>> {
  @observable accessor tab: LoginTab = LoginTab.password;
  /** The phone that the client has filled in: the last driver's, or the one that has just been registered. */
  @observable accessor offeredPhone = LoginStore.mobile;
  // Not observable, since nothing is drawn from it: each input keeps its own text.
  private readonly form = { phone: LoginStore.mobile, password: '', code: '', hasAgreed: false };

  override initData() {
    HubConnector.stop();
    LoginFlow.showBack = Boolean(this.props.showBack);
    this.disposeOnUnmount(
      reaction(() => LoginStore.mobile, this.offerPhone),
      reaction(
        () => LoginFlow.passwordIsExpire,
        (isExpired) => isExpired && this.askForNewPassword(),
        { fireImmediately: true },
      ),
    );
  }

  override fetchData() {
    fetchCipher();
    inBackground(StorageUtil.getStringData(StorageKeys.PHONE_KEY), (phone) => {
      if (!this.form.phone) this.offerPhone(phone);
    });
  }

  override clearData() {
    LoginFlow.leaveLogin();
  }

  @action private readonly offerPhone = (phone: string) => {
    this.form.phone = phone;
    this.offeredPhone = phone;
  };

  @action private readonly choose = (tab: LoginTab) => {
    this.tab = tab;
  };

  private readonly keep =
    <Field extends keyof LoginScreen['form']>(field: Field) =>
    (value: LoginScreen['form'][Field]) => {
      this.form[field] = value;
    };

  private readonly skip = () => (this.props.showBack ? this.close() : Actions.replace('MainScreen'));

  private readonly submit = () => {
    // The driver has found the button by himself, so the guide to it goes, even if it has not been drawn yet.
    GuideStore.next();
    const { phone, password, code, hasAgreed } = this.form;
    if (!hasAgreed) {
      Toast.fail(t('appDriverHint:toast.agreeAgreement' /* 请先同意隐私协议 */));
      return undefined;
    }
    if (phone && password && phone === developerAccess.phone && password === developerAccess.password) {
      inBackground(import('./DeveloperAddresses'), ({ developerAddresses }) => this.showModal(developerAddresses()));
      return undefined;
    }
    return LoginFlow.login(phone, code, password, this.tab);
  };

  private askForNewPassword() {
    this.showModal({
      content: t('login.passwordExpired' /* 您的密码已到期,请修改密码登录 */),
      onSubmit: () => {
        LoginFlow.setPasswordIsExpire(false);
        Actions.push('ModifyPwd');
      },
      onCancel: () => LoginFlow.goOnWithExpiredPassword(),
    });
  }

  override renderView() {
    return (
      <Page
        titleBar={{
          ...barOnTheme,
          showGoBack: Boolean(this.props.showBack),
          rightTitle: t('login.skip' /* 跳过 */),
          onRight: this.skip,
        }}
        picture={{ source: Images.account.login_bg, height: screenHeight }}
        testID={testIds.TestLogin.loginPage}
      >
        <Text role="heading" style={styles.heading}>
          {t('login.loginTips' /* 您好,请登录！ */)}
        </Text>
        <LoginTabs selected={this.tab} onSelect={this.choose} />
        <View style={styles.card}>
          {this.renderInputs()}
          <SubmitButton
            style={styles.submit}
            text={t('login.submitText' /* 登录 */)}
            request={this.submit}
            onLayout={(event) => GuideManager.sendGuideEvent(event, GuideType.Login)}
            testID={testIds.TestLogin.loginButton}
          />
          {this.renderLinks()}
        </View>
        <WeChatEntry />
        <AgreementRow
          style={styles.agreement}
          agreementTips={t('login.readAndAgree' /* 我已阅读并同意 */)}
          agreementContent={t('login.registerAgreement' /* 《用户注册协议》 */)}
          TypeId="registrationAgreement"
          showPrivacyProtocol
          callBack={this.keep('hasAgreed')}
        />
      </Page>
    );
  }

  private renderInputs() {
    const { form } = this;
    const { needsPassword, needsCode } = LoginTypeStore.inputsOf(this.tab);
    return (
      <>
        <LoginPhoneInput
          key={this.offeredPhone}
          defaultValue={form.phone}
          placeholder={t('login.inputPhone' /* 请输入登录手机号 */)}
          onChangeText={this.keep('phone')}
          testID={testIds.TestLogin.phoneInput}
        />
        {needsPassword && (
          <LoginPwdInput
            issecure
            defaultValue={form.password}
            placeholder={t('login.inputPwd' /* 请输入密码 */)}
            autoComplete="current-password"
            onChangeText={this.keep('password')}
            testID={testIds.TestLogin.passwordInput}
          />
        )}
        {/* Hidden, not removed: the countdown must go on while the driver looks at the other tab. */}
        <View style={!needsCode && styles.hidden}>
          <LoginInput
            defaultValue={form.code}
            placeholder={t('login.inputSmsCode' /* 请输入验证码 */)}
            autoComplete="one-time-code"
            read={cleanCode}
            fullLength={6}
            onChangeText={this.keep('code')}
            shouldStartCountdown={() => sendVerifyCode(form.phone, 'logon')}
            testID={testIds.TestLogin.verifyCodeInput}
          />
        </View>
      </>
    );
  }

  private renderLinks() {
    return (
      <View style={styles.links}>
        {LoginTypeStore.loginType !== LoginType.Code && (
          <>
            <OnceTouch style={styles.link} onPress={() => Actions.push('ForgetPassword', { phone: this.form.phone })}>
              <Text style={styles.linkText}>{t('login.forgetPwd' /* 忘记密码 */)}</Text>
            </OnceTouch>
            <View style={styles.separator} />
          </>
        )}
        <OnceTouch
          style={styles.link}
          onPress={() => Actions.push('RegScreen')}
          testID={testIds.TestLogin.registerNowButton}
        >
          <Text style={styles.linkText}>{t('login.registerNow' /* 立即注册 */)}</Text>
        </OnceTouch>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  heading: {
    marginHorizontal: space.xl,
    marginVertical: space.xl,
    fontSize: px2sp(24),
    fontWeight: 'bold',
    color: colors.onTheme,
  },
  card: {
    marginHorizontal: space.xl,
    paddingHorizontal: px2dp(32),
    paddingBottom: space.s,
    borderRadius: radius.sheet,
    backgroundColor: colors.white,
  },
  hidden: { display: 'none' },
  submit: { marginHorizontal: 0, marginTop: space.xl },
  links: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', marginTop: space.s },
  link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: space.m },
  linkText: textStyles.label,
  // It stays in the flow, so that it never covers a form that is taller than the screen.
  agreement: { marginTop: 'auto' },
  separator: { width: 1, height: px2dp(14), backgroundColor: colors.line },
});
