import '@/net/textSet';
import { AppBasicModule, Toast } from 'orvik-app-basic-module';
import { I18nManager, type LanguageInfo, t } from '@/i18n/I18nManager';
import { StorageKeys } from '@/model/StorageKeys';
import type { Permission } from '@/platform/explained';
import { StorageUtil } from '@/platform/StorageUtil';

export async function restoreLanguage() {
  const language = await StorageUtil.getObjectData<LanguageInfo>(StorageKeys.LANGUAGE).catch(() => '' as const);
  if (language) I18nManager.setCurLan(language);
}

/** The texts of this run: those of the driver's language as far as the platform has them. */
export async function settleTexts() {
  await new Promise<void>((done) => void I18nManager.getNetworkData(done));
  AppBasicModule.initData({
    networkNotConnected: t('components.ini_57' /* 网络未连接 */),
    networkNotSmooth: t('components.ini_58' /* 网络不通畅 */),
    loadingNow: t('components.ini_59' /* 正在加载 */),
    notData: t('components.ini_60' /* 没有更多数据了 */),
    networkConnectionFailed: t('components.ini_61' /* 网络连接失败 */),
    checkYourNetwork: t('components.ini_62' /* 请检查您的网络设置或下拉刷新 */),
    noDataYet: t('components.ini_63' /* 暂无数据 */),
    systemError: t('components.ini_64' /* 哎，系统开了个小差~ */),
    clickReturnHome: t('components.ini_65' /* 点击回到首页再试试吧 */),
    returnHome: t('components.ini_66' /* 回到首页 */),
    keywordSearch: t('components.ini_67' /* 请输入关键词进行搜索 */),
    yearUnit: t('components.ini_68' /* 年 */),
    monthUnit: t('components.ini_69' /* 月 */),
    dayUnit: t('components.ini_70' /* 日 */),
    hoursUnit: t('components.ini_71' /* 时 */),
    minutesUnit: t('components.ini_72' /* 分 */),
    secondsUnit: t('components.ini_73' /* 秒 */),
    expiredTips: t('components.ini_74' /* 证件已过期 */),
    expiringSoonTips: t('components.ini_75' /* 证件即将过期 */),
    selectTimeTitle: t('components.ini_76' /* 选择时间 */),
    currentTime: t('components.ini_77' /* 当前时间 */),
    selectedTimeCannotLess: t('components.ini_78' /* 选择时间不能小于 */),
    selectedTimeCannotGreater: t('components.ini_79' /* 选择时间不能大于 */),
    longTerm: t('components.ini_80' /* 长期 */),
    confirm: t('components.ini_81' /* 确定 */),
    cancel: t('components.ini_82' /* 取消 */),
    clear: t('labels.clear' /* 清除 */),
    loadAgain: t('labels.loadAgain' /* 加载失败，点击重试 */),
  });
}

const reasons = {
  position: 'labels.whyPosition' /* 位置权限：用于按距离查找货源，并在接单、装货、卸… */,
  camera: 'labels.whyCamera' /* 相机权限：用于拍摄证件、单据和头像，扫描二维码，… */,
  album: 'labels.whyAlbum' /* 存储权限：用于把二维码和海报保存到相册 */,
  notices: 'labels.whyNotices' /* 通知权限：用于及时告诉您新的运单和运单状态变化 */,
} as const;

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** Shows why the client needs a permission while the phone asks the driver for it. */
export async function explainPermission(permission: Permission) {
  const end = Toast.explain(t(reasons[permission]));
  // Android draws nothing of the client any more once its question is open.
  await nextFrame();
  await nextFrame();
  return end;
}
