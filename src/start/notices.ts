import { PrivacyAgreementModal } from '@/scene/notices/PrivacyAgreementModal';
import type { Notice } from '@/shell/modals/notices';
import { AgreementStore } from '@/shell/settings/AgreementStore';
import { UpdateStore } from '@/shell/settings/UpdateStore';
import { GuideStore } from '@/stores/notices/guides';
import { ReminderStore } from '@/stores/notices/ReminderStore';
import { SignAgainStore } from '@/stores/notices/SignAgainStore';
import { OilCardStore } from '@/stores/oil/OilCardStore';

const driverNotices = () => import('@/scene/notices/driverNotices');

/** The notices of the whole app. One is seen at a time: the first that is due. */
export const notices: readonly Notice[] = [
  {
    name: 'update',
    belongsTo: 'device',
    isDue: () => UpdateStore.isUpdate,
    label: 'components.cod_31' /* 发现新版本 */,
    load: async () => (await import('@/scene/notices/HotUpdateModal')).HotUpdateModal,
  },
  {
    name: 'privacy',
    belongsTo: 'device',
    isDue: () => AgreementStore.isCanShow,
    label: 'components.agr_124' /* 个人信息保护指引 */,
    // Part of the first screen: nobody may get past it while its code is on the way.
    load: async () => PrivacyAgreementModal,
  },
  {
    name: 'guide',
    belongsTo: 'scene',
    isDue: () => GuideStore.isVisible,
    label: 'labels.guide' /* 新手引导 */,
    load: async () => (await import('@/scene/notices/GuideOverlay')).GuideOverlay,
    position: 'full',
  },
  {
    name: 'signAgain',
    belongsTo: 'driver',
    isDue: () => SignAgainStore.isShowSignAgreementAgain,
    label: 'components.sig_80' /* 通知 */,
    load: async () => (await driverNotices()).SignAgreementAgainModal,
  },
  {
    name: 'oilCard',
    belongsTo: 'driver',
    isDue: () => OilCardStore.isUnfinished,
    label: 'components.sin_21' /* 提示 */,
    load: async () => (await driverNotices()).OilCardChangeModal,
  },
  {
    name: 'certificateReturn',
    belongsTo: 'driver',
    isDue: () => ReminderStore.isCertificateReturn,
    label: 'components.cer_35' /* 证照过期提醒 */,
    load: async () => (await driverNotices()).CertificateExpiryModal,
  },
  {
    name: 'carDisabled',
    belongsTo: 'driver',
    isDue: () => ReminderStore.isCarDisable,
    label: 'components.car_24' /* 您的车辆已被禁用 */,
    load: async () => (await driverNotices()).CarDisabledModal,
  },
  {
    name: 'expiredDocuments',
    belongsTo: 'driver',
    isDue: () => ReminderStore.isShowExpiredDocuments,
    label: 'components.sin_21' /* 提示 */,
    load: async () => (await driverNotices()).ExpiredDocumentsModal,
  },
  {
    name: 'certification',
    belongsTo: 'driver',
    isDue: () => ReminderStore.isShowAuthTips,
    label: 'components.aut_73' /* 去认证 */,
    load: async () => (await driverNotices()).AuthTipsModal,
  },
];
