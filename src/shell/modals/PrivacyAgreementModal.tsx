import { OnceTouch, px2dp, px2sp } from 'orvik-app-basic-module';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/I18nManager';
import testIds from '../../model/testIds.json';
import { shell } from '../../platform/shell';
import { Actions } from '../base/Actions';
import { AppGlobal } from '../base/AppGlobal';
import { colors } from '../base/theme';
import { AgreementStore } from '../settings/AgreementStore';
import { GlobalModalStore } from './notices';

const paragraphs = [
  'components.agr_128',
  'components.agr_131',
  'components.agr_134',
  'components.agr_137',
  'components.agr_140',
] as const;

/** The notice makes room for the agreement and is back when that has been read. */
function read(TypeId: 'privacyProtocol' | 'registrationAgreement') {
  GlobalModalStore.setCanShowGloabalModal(false);
  Actions.push('ComAgreement', { TypeId, callBack: () => GlobalModalStore.setCanShowGloabalModal(true) });
}

const Link = ({ text, type }: { text: string; type: Parameters<typeof read>[0] }) => (
  <Text role="link" style={styles.link} onPress={() => read(type)}>
    {text}
  </Text>
);

/** Asks the driver to agree before anything personal is collected. */
export function PrivacyAgreementModal() {
  return (
    <View style={styles.card} role="dialog" aria-modal aria-label={t('components.agr_124')}>
      <Text style={styles.title}>{t('components.agr_124')}</Text>
      <ScrollView style={styles.texts}>
        {paragraphs.map((key) => (
          <Text key={key} style={styles.text}>
            {t(key)}
          </Text>
        ))}
        <Text style={styles.text}>
          {t('components.agr_50')}
          <Link text={t('components.agr_56')} type="privacyProtocol" />
          {` ${t('components.agr_58')} `}
          <Link text={t('components.agr_64')} type="registrationAgreement" />
        </Text>
      </ScrollView>
      <View style={styles.buttons}>
        {!AppGlobal.isIOS && (
          <OnceTouch style={styles.button} onPress={() => shell.exitApp()}>
            <Text style={styles.refuse}>{t('components.agr_100')}</Text>
          </OnceTouch>
        )}
        <OnceTouch
          style={styles.button}
          onPress={() => AgreementStore.handleClickKnow()}
          testID={testIds.TestModal.privacyButton}
        >
          <Text style={styles.agree}>{t(AppGlobal.isIOS ? 'components.agr_82' : 'components.agr_111')}</Text>
        </OnceTouch>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: px2dp(300), borderRadius: 12, backgroundColor: '#fff', overflow: 'hidden' },
  title: {
    marginVertical: px2dp(16),
    textAlign: 'center',
    fontSize: px2sp(17),
    fontWeight: 'bold',
    color: colors.text,
  },
  texts: { height: px2dp(210), paddingHorizontal: px2dp(18) },
  text: { marginBottom: px2dp(8), fontSize: px2sp(14), lineHeight: px2sp(21), color: colors.textSoft },
  link: { color: colors.themeText },
  buttons: { flexDirection: 'row', marginTop: px2dp(12), borderTopWidth: 1, borderColor: colors.line },
  button: { flex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  refuse: { fontSize: px2sp(15), color: colors.textSoft },
  agree: { fontSize: px2sp(15), fontWeight: 'bold', color: colors.themeText },
});
