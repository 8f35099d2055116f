import { action, observable, reaction } from 'mobx';
import { OnceTouch, px2dp, px2sp, screenHeight, Toast } from 'orvik-app-basic-module';
import { Image, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { SubmitButton } from '../../components/buttons/SubmitButton';
import { TitleBar } from '../../components/TitleBar';
import { t } from '../../i18n/I18nManager';
import { StorageKeys } from '../../model/StorageKeys';
import testIds from '../../model/testIds.json';
import { HubConnector } from '../../net/HubConnector';
import { StorageUtil } from '../../platform/StorageUtil';
import { Actions } from '../../shell/base/Actions';
import { BasePage } from '../../shell/base/BasePage';
import { GuideType } from '../../shell/base/events';
import { GuideManager } from '../../shell/base/guides';
import { Images } from '../../shell/base/Images';
import { colors } from '../../shell/base/theme';
import { LoginStore } from '../../stores/LoginStore';
import { LoginType, LoginTypeStore } from '../../stores/LoginTypeStore';
import { sendVerifyCode } from '../../stores/sendVerifyCode';
import { developerAccess } from '../../utils/appProfile';
import { LoginInput } from './LoginInput';

const PASSWORD_TAB = 0;
const CODE_TAB = 1;

/** Where a driver logs in, in the way that the platform allows. */
export default class LoginScreen extends BasePage<{ showBack?: boolean }> {
  /** The last driver's phone, once it has been read. */
  @observable accessor storedPhone = LoginStore.mobile;
  @observable accessor tab = PASSWORD_TAB;
  @observable accessor hasAgreed = false;
  // Nothing is drawn from these three: the inputs keep their texts.
  private phone = LoginStore.mobile;
  private password = '';
  private code = '';
  private endWatch = () => {};

  override initData() {
    HubConnector.stop();
    LoginStore.setLoginBack(Boolean(this.props.showBack));
    this.endWatch = reaction(
      () => LoginStore.passwordIsExpire,
      (isExpired) => isExpired && this.askForNewPassword(),
      { fireImmediately: true },
    );
  }

  override fetchData() {
    StorageUtil.getStringData(StorageKeys.PHONE_KEY).then(this.fillInPhone, () => {});
  }

  override clearData() {
    this.endWatch();
    LoginStore.leaveLogin();
  }

  @action private readonly fillInPhone = (phone: string) => {
    if (this.phone) return;
    this.phone = phone;
    this.storedPhone = phone;
  };

  @action private choose(tab: number) {
    this.tab = tab;
  }

  @action private readonly toggleAgreement = () => {
    this.hasAgreed = !this.hasAgreed;
  };

  private readonly skip = () => (this.props.showBack ? Actions.pop() : Actions.replace('MainScreen'));

  private readonly submit = () => {
    if (!this.hasAgreed) {
      Toast.fail(t('appDriverHint:toast.agreeAgreement'));
      return undefined;
    }
    const { phone, password } = developerAccess;
    if (phone && password && this.phone === phone && this.password === password) {
      void import('./DeveloperAddresses').then(({ developerAddresses }) => this.showModal(developerAddresses()));
      return undefined;
    }
    return LoginStore.login(this.phone, this.code, this.password, this.tab);
  };

  private askForNewPassword() {
    this.showModal({
      content: t('singalr.che_15'),
      backdropPressToClose: false,
      blankBackPress: false,
      onSubmit: () => {
        LoginStore.setPasswordIsExpire(false);
        Actions.push('ModifyPwd');
      },
      onCancel: () => {
        LoginStore.setPasswordIsExpire(false);
        const loading = Toast.loading(t('appDriverHint:toast.logining'));
        LoginStore.handleAfterLogin(LoginStore.mobile).then(loading.hide, loading.hide);
      },
    });
  }

  override renderView() {
    const { loginType } = LoginTypeStore;
    const isEither = loginType === LoginType.PwdOrCode;
    const hasPassword = isEither ? this.tab === PASSWORD_TAB : loginType !== LoginType.Code;
    const hasCode = isEither ? this.tab === CODE_TAB : loginType !== LoginType.Pwd;
    return (
      <View style={styles.page} testID={testIds.TestLogin.loginPage}>
        <Image source={Images.account.login_bg} style={styles.background} resizeMode="stretch" />
        <TitleBar
          style={styles.bar}
          isShowTitleLine={false}
          showGoBack={Boolean(this.props.showBack)}
          rightTitle={t('login.skip')}
          onRight={this.skip}
        />
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="always">
          <Text style={styles.heading}>{t('login.loginTips')}</Text>
          <View style={styles.tabs}>{this.renderTabs(loginType)}</View>
          <View style={styles.card}>
            <LoginInput
              key={this.storedPhone}
              value={this.phone}
              placeholder={t('login.inputPhone')}
              keyboardType="number-pad"
              autoComplete="tel"
              maxLength={11}
              secLength={11}
              onChangeText={(text) => {
                this.phone = text;
              }}
              testID={testIds.TestLogin.phoneInput}
            />
            {hasPassword && (
              <LoginInput
                isPassword
                value={this.password}
                placeholder={t('login.inputPwd')}
                autoComplete="current-password"
                maxLength={20}
                onChangeText={(text) => {
                  this.password = text;
                }}
                testID={testIds.TestLogin.passwordInput}
              />
            )}
            {hasCode && (
              <LoginInput
                value={this.code}
                placeholder={t('login.inputSmsCode')}
                autoComplete="one-time-code"
                maxLength={6}
                secLength={6}
                onChangeText={(text) => {
                  this.code = text;
                }}
                shouldStartCountdown={(setSendState) => sendVerifyCode(this.phone, 'logon', setSendState)}
                testID={testIds.TestLogin.verifyCodeInput}
              />
            )}
            <SubmitButton
              style={styles.submit}
              buttonText={t('login.submitText')}
              request={this.submit}
              onLayout={(event) => GuideManager.sendGuideEvent(event, GuideType.Login)}
              testID={testIds.TestLogin.loginButton}
            />
            <View style={styles.links}>
              {loginType !== LoginType.Code && (
                <>
                  <OnceTouch style={styles.link} onPress={() => Actions.push('ForgetPassword', { phone: this.phone })}>
                    <Text style={styles.linkText}>{t('login.forgetPwd')}</Text>
                  </OnceTouch>
                  <Text style={styles.separator}>|</Text>
                </>
              )}
              <OnceTouch
                style={styles.link}
                onPress={() => Actions.push('RegScreen')}
                testID={testIds.TestLogin.registerNowButton}
              >
                <Text style={styles.linkText}>{t('login.registerNow')}</Text>
              </OnceTouch>
            </View>
          </View>
          {this.renderAgreement()}
        </ScrollView>
      </View>
    );
  }

  private renderTabs(loginType: LoginType) {
    if (loginType === LoginType.PwdOrCode) {
      return [t('login.pwdLogin'), t('login.smsLogin')].map((title, tab) => (
        <Pressable
          key={title}
          role="tab"
          aria-selected={this.tab === tab}
          style={styles.tab}
          onPress={() => this.choose(tab)}
        >
          <Text style={[styles.tabText, this.tab === tab && styles.tabSelected]}>{title}</Text>
          {this.tab === tab && <View style={styles.pointer} />}
        </Pressable>
      ));
    }
    const titles = {
      [LoginType.Pwd]: t('login.pwdLogin'),
      [LoginType.Code]: t('login.smsLogin'),
      [LoginType.PwdAndCode]: t('login.pwdAndSmsLogin'),
    };
    return (
      <View style={styles.tab}>
        <Text style={[styles.tabText, styles.tabSelected]}>{titles[loginType]}</Text>
        <View style={styles.pointer} />
      </View>
    );
  }

  private renderAgreement() {
    const agreement = (text: string, TypeId: 'registrationAgreement' | 'privacyProtocol') => (
      <Text role="link" style={styles.agreementLink} onPress={() => Actions.push('ComAgreement', { TypeId })}>
        {text}
      </Text>
    );
    return (
      <View style={styles.agreement}>
        <Pressable
          style={styles.tickArea}
          role="checkbox"
          aria-checked={this.hasAgreed}
          aria-label={t('login.readAndAgree')}
          onPress={this.toggleAgreement}
        >
          <Image
            source={this.hasAgreed ? Images.common.check_selected : Images.common.check_normal}
            style={styles.tick}
          />
        </Pressable>
        <Text style={styles.agreementText} onPress={this.toggleAgreement}>
          {t('login.readAndAgree')}
          {agreement(t('login.registerAgreement'), 'registrationAgreement')}
          {t('login.give')}
          {agreement(t('login.privacyAgreement'), 'privacyProtocol')}
          {t('login.term')}
        </Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  background: { position: 'absolute', width: '100%', height: screenHeight },
  bar: { backgroundColor: 'transparent' },
  content: { flexGrow: 1, paddingHorizontal: px2dp(27), paddingBottom: px2dp(24) },
  heading: { marginTop: px2dp(28), fontSize: px2sp(24), fontWeight: 'bold', color: colors.text },
  tabs: { flexDirection: 'row', alignItems: 'flex-end', marginTop: px2dp(28), gap: px2dp(32) },
  tab: { minHeight: 48, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: px2dp(12) },
  tabText: { fontSize: px2sp(15), color: colors.text },
  tabSelected: { fontSize: px2sp(20), fontWeight: 'bold' },
  /** The corner of the card that points at the chosen way. */
  pointer: {
    position: 'absolute',
    bottom: -px2dp(6),
    width: px2dp(12),
    height: px2dp(12),
    backgroundColor: '#fff',
    transform: [{ rotate: '45deg' }],
  },
  card: { paddingHorizontal: px2dp(20), paddingBottom: px2dp(8), borderRadius: px2dp(12), backgroundColor: '#fff' },
  submit: { marginHorizontal: 0, marginTop: px2dp(28) },
  links: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', marginTop: px2dp(8) },
  link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: px2dp(12) },
  linkText: { fontSize: px2sp(13), color: colors.textSoft },
  separator: { color: colors.line },
  agreement: { flexDirection: 'row', alignItems: 'center', marginTop: 'auto', paddingTop: px2dp(20) },
  tickArea: { width: 44, height: 44, marginLeft: -10, alignItems: 'center', justifyContent: 'center' },
  tick: { width: px2dp(24), height: px2dp(24) },
  agreementText: { flex: 1, fontSize: px2sp(13), lineHeight: px2sp(22), color: colors.textSoft },
  agreementLink: { color: colors.themeText },
});
