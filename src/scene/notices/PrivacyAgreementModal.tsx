import { px2dp, px2sp } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/i18n/I18nManager';
import testIds from '@/model/testIds.json';
import { shell } from '@/platform/shell';
import { Actions } from '@/shell/base/Actions';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { colors } from '@/shell/base/theme';
import { DialogBox } from '@/shell/modals/DialogBox';
import { AgreementStore } from '@/shell/settings/AgreementStore';

const paragraphs = [
  'components.agr_128',
  'components.agr_131',
  'components.agr_134',
  'components.agr_137',
  'components.agr_140',
] as const;

/** Asks the driver to agree before anything personal is collected. An iPhone's app may not end itself. */
export function PrivacyAgreementModal() {
  const refuse = { text: t('components.agr_100'), onPress: () => shell.exitApp(), isCancel: true };
  const agree = {
    text: t(AppGlobal.isIOS ? 'components.agr_82' : 'components.agr_111'),
    onPress: () => AgreementStore.handleClickKnow(),
    testID: testIds.TestModal.privacyButton,
  };
  return (
    <DialogBox
      title={t('components.agr_124')}
      contentStyle={styles.paragraphs}
      buttons={AppGlobal.isIOS ? [agree] : [refuse, agree]}
    >
      {paragraphs.map((key) => (
        <Text key={key} style={styles.text}>
          {t(key)}
        </Text>
      ))}
      <Text style={styles.text}>
        {t('components.agr_50')}
        <Link text={t('components.agr_56')} TypeId="privacyProtocol" />
        {` ${t('components.agr_58')} `}
        <Link text={t('components.agr_64')} TypeId="registrationAgreement" />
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
  paragraphs: { gap: px2dp(6) },
  text: { fontSize: px2sp(13), lineHeight: px2sp(20), color: colors.textSoft },
  link: { paddingVertical: 15, color: colors.themeText },
});
