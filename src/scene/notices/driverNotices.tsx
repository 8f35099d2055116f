import { observer } from 'mobx-react-lite';
import { px2sp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { colors, textStyles } from '@/shell/base/theme';
import { DialogBox } from '@/shell/modals/DialogBox';
import { DriverAuthStore } from '@/stores/certification/certification';
import { clickDriverAuth } from '@/stores/certification/openCertification';
import { ReminderStore } from '@/stores/notices/ReminderStore';
import { SignAgainStore } from '@/stores/notices/SignAgainStore';
import { OilCardStore } from '@/stores/oil/OilCardStore';
import { captioned } from '@/utils/values';

const NARROW = 200;
const WIDE = 300;

export const SignAgreementAgainModal = observer(() => (
  <DialogBox
    title={t('components.sig_80' /* 通知 */)}
    width={NARROW}
    buttons={[
      ...(SignAgainStore.canBePutOff
        ? [{ text: t('components.pemo_21' /* 取消 */), onPress: SignAgainStore.putOff, isCancel: true }]
        : []),
      { text: t('components.oil_29' /* 是 */), onPress: () => SignAgainStore.clickYes() },
    ]}
  >
    {SignAgainStore.tipsContent}
  </DialogBox>
));

export const OilCardChangeModal = () => (
  <DialogBox
    title={t('components.sin_21' /* 提示 */)}
    width={NARROW}
    buttons={[{ text: t('components.oil_29' /* 是 */), onPress: () => OilCardStore.updateMyOilCard() }]}
  >
    {t('components.oil_24' /* 账户修改后油卡尚未完成变更，是否立即变更？ */)}
  </DialogBox>
);

export const CertificateExpiryModal = observer(() => {
  const { record } = DriverAuthStore;
  const close = () => ReminderStore.closeCertificateReturn();
  return (
    <DialogBox
      title={t('components.cer_35' /* 证照过期提醒 */)}
      width={WIDE}
      contentStyle={styles.paragraphs}
      buttons={[
        { text: t('components.agr_82' /* 知道了 */), onPress: close, isCancel: true },
        { text: t('components.scr_52' /* 查看详情 */), onPress: toCertification(close, clickDriverAuth) },
      ]}
    >
      <Text style={styles.text}>
        {t('labels.yourPapers' /* {{name}}您好，您的 */, { name: record?.name ?? '' })}
        <Text style={styles.alert}>
          {record?.cardTips
            ? t('labels.papersExpired' /* {{papers}}已过期 */, { papers: record.cardTips })
            : t('labels.papersSentBack' /* 认证已被打回 */)}
        </Text>
        {t('labels.renewPapers' /* ，请尽快更新相关证照信息。 */)}
      </Text>
      <Text style={styles.text}>{t('components.cer_39' /* 不更新已过期的证照，将可能影响后续接单，（已接受… */)}</Text>
    </DialogBox>
  );
});

export const CarDisabledModal = observer(() => (
  <DialogBox
    title={t('components.car_24' /* 您的车辆已被禁用 */)}
    width={WIDE}
    contentStyle={styles.paragraphs}
    buttons={[{ text: t('components.car_34' /* 确认 */), onPress: () => ReminderStore.closeCarDisable() }]}
  >
    <Text style={[styles.text, styles.alert]}>
      {ReminderStore.carDisableList
        .map(
          ({ platenumber, disableReason }) =>
            `${platenumber} ${captioned(t('components.car_28' /* 禁用原因： */), disableReason)}`,
        )
        .join('\n')}
    </Text>
    <Text style={styles.text}>{t('components.car_30' /* 如有疑问请联系平台管理员 */)}</Text>
  </DialogBox>
));

export const ExpiredDocumentsModal = observer(() => (
  <DialogBox
    title={t('components.sin_21' /* 提示 */)}
    width={WIDE}
    buttons={[{ text: t('components.agr_82' /* 知道了 */), onPress: () => ReminderStore.closeExpiredDocuments() }]}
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
      title={t(
        isRefused ? 'components.aut_33_1' /* 很遗憾，您的认证未通过 */ : 'components.aut_31_1' /* 很遗憾，您还未认证 */,
      )}
      width={WIDE}
      contentStyle={[styles.paragraphs, styles.centred]}
      buttons={[
        { text: t('components.aut_70' /* 暂不认证 */), onPress: close, isCancel: true },
        { text: t('components.aut_73' /* 去认证 */), onPress: toCertification(close) },
      ]}
    >
      {isRefused && record?.refuseInfo ? (
        <Text style={[styles.text, styles.alert]}>{t('components.aut_33_3' /* 拒绝原因： */) + record.refuseInfo}</Text>
      ) : null}
      <Text style={styles.text}>
        {t(
          isRefused
            ? 'components.aut_33_2' /* 请修改认证信息后重新提交 */
            : 'components.aut_31_2' /* 认证通过后，即可查看计划信息 */,
        )}
      </Text>
    </DialogBox>
  );
});

const toCertification =
  (close: () => void, open = () => Actions.goTo('DriverCertification')) =>
  () => {
    close();
    if (Actions.currentScene !== 'DriverCertification') open();
  };

const styles = StyleSheet.create({
  paragraphs: { gap: space.l },
  centred: { alignItems: 'center' },
  text: { ...textStyles.body, lineHeight: px2sp(22) },
  alert: { color: colors.alert },
});
