import { observable } from 'mobx';
import { OnceTouch, px2dp, space } from 'orvik-app-basic-module';
import { type LayoutChangeEvent, StyleSheet, Text } from 'react-native';
import { AccountPage } from '@/components/account/AccountPage';
import { AgreementRow } from '@/components/CommonRow/fields/AgreementRow';
import { t } from '@/i18n/I18nManager';
import type { PromoterInfo } from '@/model/api';
import config from '@/model/forms/RegScreenFormConfig.json';
import { Actions } from '@/shell/base/Actions';
import { GuideType } from '@/shell/base/events';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { PromoterStore } from '@/stores/account/PromoterStore';
import { sendVerifyCode } from '@/stores/account/sendVerifyCode';
import { GuideManager } from '@/stores/notices/guides';
import { canRegister } from './checks';
import { LoginFlow } from './LoginFlow';
import { RegisterAgreementModal } from './RegisterAgreementModal';
import { registerAccount, registration, ValidatePromoterCodeAndRetrunInfos } from './registration';

const PROMOTER_CODE_LENGTH = 4;

/** A new driver opens an account. `promotionCode` is the phone of the driver who invited him. */
export default class RegScreen extends AccountPage<SceneProps<'RegScreen'>> {
  private readonly invitation = this.props.promotionCode ?? PromoterStore.invitation;
  override readonly state = observable({
    phone: '',
    checkcode: '',
    pwd: '',
    recommendCode: '',
    shareDriverMobileNo: this.invitation,
  });
  protected readonly config = config;
  readonly runner = registration;
  protected override readonly pageOptions = { addView: () => this.renderAgreementRow() };
  private isCheckAgree = false;

  override fetchData() {
    super.fetchData();
    PromoterStore.getPromoterSetting();
    PromoterStore.validMallSet();
  }

  readonly isHide = () => !PromoterStore.open;

  /** A code from a link is always shown: if the platform refuses it, the driver must be able to correct it. */
  readonly isHideInvitationCode = () => !PromoterStore.isShowInvitationCode && !this.invitation;

  readonly shouldStartCountdown = () => sendVerifyCode(this.state.phone, 'driverRegister');

  readonly onLayout = (event: LayoutChangeEvent) => GuideManager.sendGuideEvent(event, GuideType.Register);

  readonly getCustomView = () => (
    <OnceTouch style={styles.login} onPress={this.toLogin}>
      <Text style={styles.text}>
        {t('register.109' /* 若已有账号， */)}
        <Text style={styles.link}>{t('register.110' /* 请点击登录 */)}</Text>
      </Text>
    </OnceTouch>
  );

  protected override onChangeText(name: string, value: string) {
    super.onChangeText(name, value);
    if (name !== 'recommendCode' || value.length !== PROMOTER_CODE_LENGTH) return;
    ValidatePromoterCodeAndRetrunInfos(value, (promoter) => {
      if (value === this.state.recommendCode) this.showPartnerInfo(promoter);
    });
  }

  protected isComplete() {
    return canRegister(this.state, this.isCheckAgree);
  }

  protected submit() {
    this.showModal({
      type: ModalEnum.Custom,
      title: t('register.registrationAgreement' /* 注册协议 */),
      content: <RegisterAgreementModal callBack={this.startRegister} />,
      modalStyle: styles.agreementModal,
      backdropPressToClose: false,
      blankBackPress: false,
    });
  }

  /** After an invitation link there is no login screen to go back to. */
  private readonly toLogin = () =>
    Actions.isOpen('LoginScreen') ? this.close() : Actions.replace('LoginScreen', { showBack: true });

  private readonly startRegister = (hasAgreed: boolean) => {
    this.hideModal();
    if (!hasAgreed) return;
    const form = { ...this.state };
    registerAccount(form, () => {
      this.close();
      LoginFlow.loginAsRegistered(form.phone, form.pwd);
    });
  };

  private showPartnerInfo({ name, telPhone }: Partial<PromoterInfo>) {
    this.showModal({
      type: ModalEnum.Alert,
      title: t('register.partnerInformation' /* 合作商信息 */),
      content: (
        <>
          {/* If the code belongs to nobody, the captions stand there without values. */}
          <Text style={styles.partner}>{t('register.partners' /* 合作商:  */) + (name ?? '')}</Text>
          <Text style={styles.partner}>{t('register.partnersPhone' /* 账号:  */) + (telPhone ?? '')}</Text>
        </>
      ),
      submitText: t('register.know' /* 知道了 */),
      width: 248,
      height: 178,
    });
  }

  private renderAgreementRow() {
    return (
      <AgreementRow
        agreementTips={t('register.readAndAgree' /* 我已阅读协议并同意 */)}
        agreementContent={t('register.userRegistrationAgreement' /* 用户注册协议 */)}
        TypeId="registrationAgreement"
        showPrivacyProtocol
        callBack={(hasAgreed) => {
          this.isCheckAgree = hasAgreed;
        }}
      />
    );
  }
}

const styles = StyleSheet.create({
  login: { minHeight: 44, alignSelf: 'flex-end', justifyContent: 'center', paddingHorizontal: space.l },
  text: textStyles.label,
  link: { color: colors.themeText },
  partner: { ...textStyles.body, marginVertical: space.xs },
  agreementModal: { width: px2dp(310), height: px2dp(460) },
});
