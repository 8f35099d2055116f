import '@/net/textSet';
import { AppBasicModule } from 'orvik-app-basic-module';
import { I18nManager, type LanguageInfo, t } from '@/i18n/I18nManager';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';

export async function restoreLanguage() {
  const language = await StorageUtil.getObjectData<LanguageInfo>(StorageKeys.LANGUAGE).catch(() => '' as const);
  if (language) I18nManager.setCurLan(language);
}

/** The texts of this run: those of the driver's language as far as the platform has them. */
export async function settleTexts() {
  await new Promise<void>((done) => void I18nManager.getNetworkData(done));
  AppBasicModule.initData({
    networkNotConnected: t('components.ini_57'),
    networkNotSmooth: t('components.ini_58'),
    loadingNow: t('components.ini_59'),
    notData: t('components.ini_60'),
    networkConnectionFailed: t('components.ini_61'),
    checkYourNetwork: t('components.ini_62'),
    noDataYet: t('components.ini_63'),
    systemError: t('components.ini_64'),
    clickReturnHome: t('components.ini_65'),
    returnHome: t('components.ini_66'),
    keywordSearch: t('components.ini_67'),
    yearUnit: t('components.ini_68'),
    monthUnit: t('components.ini_69'),
    dayUnit: t('components.ini_70'),
    hoursUnit: t('components.ini_71'),
    minutesUnit: t('components.ini_72'),
    secondsUnit: t('components.ini_73'),
    expiredTips: t('components.ini_74'),
    expiringSoonTips: t('components.ini_75'),
    selectTimeTitle: t('components.ini_76'),
    currentTime: t('components.ini_77'),
    selectedTimeCannotLess: t('components.ini_78'),
    selectedTimeCannotGreater: t('components.ini_79'),
    longTerm: t('components.ini_80'),
    confirm: t('components.ini_81'),
    cancel: t('components.ini_82'),
    clear: t('labels.clear'),
    loadAgain: t('labels.loadAgain'),
  });
}
