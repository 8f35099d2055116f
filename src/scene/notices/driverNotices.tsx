import { observer } from 'mobx-react-lite';
import { px2dp, px2sp } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { colors } from '@/shell/base/theme';
import { DialogBox } from '@/shell/modals/DialogBox';
import { DriverAuthStore } from '@/stores/certification/certification';
import { clickDriverAuth } from '@/stores/certification/waysIn';
import { ReminderStore } from '@/stores/notices/ReminderStore';
import { SignAgainStore } from '@/stores/notices/SignAgainStore';
import { OilCardStore } from '@/stores/oil/OilCardStore';

const NARROW = 200;
const WIDE = 300;

export const SignAgreementAgainModal = observer(() => (
  <DialogBox
    title={t('components.sig_80')}
    width={NARROW}
    buttons={[{ text: t('components.oil_29'), onPress: () => SignAgainStore.clickYes() }]}
  >
    {SignAgainStore.tipsContent}
  </DialogBox>
));

export const OilCardChangeModal = () => (
  <DialogBox
    title={t('components.sin_21')}
    width={NARROW}
    buttons={[{ text: t('components.oil_29'), onPress: () => OilCardStore.updateMyOilCard() }]}
  >
    {t('components.oil_24')}
  </DialogBox>
);

export const CertificateExpiryModal = observer(() => {
  const { record } = DriverAuthStore;
  const close = () => ReminderStore.closeCertificateReturn();
  return (
    <DialogBox
      title={t('components.cer_35')}
      width={WIDE}
      contentStyle={styles.paragraphs}
      buttons={[
        { text: t('components.agr_82'), onPress: close, isCancel: true },
        { text: t('components.scr_52'), onPress: toCertification(close, clickDriverAuth) },
      ]}
    >
      <Text style={styles.text}>
        {t('labels.yourPapers', { name: record?.name ?? '' })}
        <Text style={styles.alert}>{t('labels.papersExpired', { papers: record?.cardTips ?? '' })}</Text>
        {t('labels.renewPapers')}
      </Text>
      <Text style={styles.text}>{t('components.cer_39')}</Text>
    </DialogBox>
  );
});

export const CarDisabledModal = observer(() => (
  <DialogBox
    title={t('components.car_24')}
    width={WIDE}
    contentStyle={styles.paragraphs}
    buttons={[{ text: t('components.car_34'), onPress: () => ReminderStore.closeCarDisable() }]}
  >
    <Text style={[styles.text, styles.alert]}>
      {ReminderStore.carDisableList
        .map(({ platenumber, disableReason }) => `${platenumber} ${t('components.car_28')}${disableReason ?? ''}`)
        .join('\n')}
    </Text>
    <Text style={styles.text}>{t('components.car_30')}</Text>
  </DialogBox>
));

export const ExpiredDocumentsModal = observer(() => (
  <DialogBox
    title={t('components.sin_21')}
    width={WIDE}
    buttons={[{ text: t('components.agr_82'), onPress: () => ReminderStore.closeExpiredDocuments() }]}
  >
    {ReminderStore.expireTips}
  </DialogBox>
));

export const AuthTipsModal = observer(() => {
  const { auditState, record } = DriverAuthStore;
  const isRefused = auditState === 'auditReject';
  const close = () => ReminderStore.closeAuthTips();
  return (
    <DialogBox
      title={t(isRefused ? 'components.aut_33_1' : 'components.aut_31_1')}
      width={WIDE}
      contentStyle={[styles.paragraphs, styles.centred]}
      buttons={[
        { text: t('components.aut_70'), onPress: close, isCancel: true },
        { text: t('components.aut_73'), onPress: toCertification(close) },
      ]}
    >
      {isRefused && record?.refuseInfo ? (
        <Text style={[styles.text, styles.alert]}>{t('components.aut_33_3') + record.refuseInfo}</Text>
      ) : null}
      <Text style={styles.text}>{t(isRefused ? 'components.aut_33_2' : 'components.aut_31_2')}</Text>
    </DialogBox>
  );
});

const toCertification =
  (close: () => void, open = () => Actions.push('DriverCertification')) =>
  () => {
    close();
    if (Actions.currentScene !== 'DriverCertification') open();
  };

const styles = StyleSheet.create({
  paragraphs: { gap: px2dp(15) },
  centred: { alignItems: 'center' },
  text: { fontSize: px2sp(13), lineHeight: px2sp(22), color: colors.text },
  alert: { color: colors.alert },
});
