import { px2sp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/i18n/I18nManager';
import components from '@/i18n/tables/components.json';
import testIds from '@/model/testIds.json';
import { nativeShell } from '@/platform/nativeShell';
import { Actions } from '@/shell/base/Actions';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { colors, textStyles } from '@/shell/base/theme';
import { DialogBox } from '@/shell/modals/DialogBox';
import { AgreementStore } from '@/shell/settings/AgreementStore';

/** Some of these may be empty, if the operator has a wording of his own. */
const paragraphs = [
  'components.agr_128' /* 欢迎使用本平台司机端。我们非常重视您的个人信息保… */,
  'components.agr_131' /* 1、您注册、认证和承运时，我们会按照《隐私政策》… */,
  'components.agr_134' /* 2、您仅浏览时，我们会收集设备信息和网络信息，用… */,
  'components.agr_137' /* 3、位置、相机、相册、电话等设备权限默认不开启，… */,
  'components.agr_140' /* 4、您同意后，应用内集成的定位、推送等第三方SD… */,
] as const;

/** Asks the driver to agree before anything personal is collected. An iPhone's app may not end itself. */
export function PrivacyAgreementModal() {
  const refuse = { text: t('components.agr_100' /* 拒绝 */), onPress: () => nativeShell.exitApp(), isCancel: true };
  const agree = {
    text: t('components.agr_111' /* 同意 */),
    onPress: () => AgreementStore.handleClickKnow(),
    testID: testIds.TestModal.privacyButton,
  };
  return (
    <DialogBox
      title={t('components.agr_124' /* 个人信息保护指引 */)}
      contentStyle={styles.paragraphs}
      buttons={AppGlobal.isIOS ? [agree] : [refuse, agree]}
    >
      {paragraphs
        .filter((key) => components.texts[key])
        .map((key) => (
          <Text key={key} style={styles.text}>
            {t(key)}
          </Text>
        ))}
      <Text style={styles.text}>
        {t('components.agr_50' /* 你可以查看完整版 */)}
        <Link text={t('components.agr_56' /* 隐私政策 */)} TypeId="privacyProtocol" />
        {` ${t('components.agr_58' /* 和 */)} `}
        <Link text={t('components.agr_64' /* 用户协议 */)} TypeId="registrationAgreement" />
      </Text>
    </DialogBox>
  );
}

function Link({ text, TypeId }: { text: string; TypeId: 'privacyProtocol' | 'registrationAgreement' }) {
  const read = () => {
    if (Actions.currentScene !== 'ComAgreement') Actions.push('ComAgreement', { TypeId });
  };
  return (
    <Text role="link" style={styles.link} onPress={read}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  paragraphs: { gap: space.s },
  text: { ...textStyles.label, lineHeight: px2sp(20) },
  link: { paddingVertical: space.l, color: colors.themeText },
});
