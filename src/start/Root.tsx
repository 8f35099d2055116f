import {
  AppBasicModule,
  BugsnagHelper,
  ErrorBoundary,
  ModalHost,
  NetWorkStore,
  ToastHost,
} from 'orvik-app-basic-module';
import { useEffect, useState } from 'react';
import { AppState, StatusBar, StyleSheet, View } from 'react-native';
import { I18nManager, type LanguageInfo, t } from '../i18n/I18nManager';
import { StorageKeys } from '../model/StorageKeys';
import { HubConnector } from '../net/HubConnector';
import { onBackKey } from '../platform/backKey';
import { watchLinks } from '../platform/links';
import { watchNetwork } from '../platform/network';
import { StorageUtil } from '../platform/StorageUtil';
import { AppEventEmitter } from '../shell/base/events';
import { GuideManager, GuideStore } from '../shell/base/guides';
import { LoadingOverlay } from '../shell/modals/LoadingOverlay';
import { NoticeHost } from '../shell/modals/NoticeHost';
import { UpdateStore } from '../shell/settings/UpdateStore';
import { AppInit } from './AppInit';
import { receiveHubMessage } from './hubMessages';
import { openLink } from './openLink';
import { Router } from './Router';

/** The texts of this run: those of the driver's language as far as the platform has them. */
async function settleTexts() {
  const language = await StorageUtil.getObjectData<LanguageInfo>(StorageKeys.LANGUAGE).catch(() => '' as const);
  if (language) I18nManager.setCurLan(language);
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
  });
}

/** Listens to what reaches the client from outside, for as long as it runs. */
function watchOutside() {
  HubConnector.addRootRecvListner(receiveHubMessage);
  const guides = AppEventEmitter.addListener('guide', (target) => GuideStore.show(target));
  const states = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    UpdateStore.checkUpdate();
    void AppInit.resumeLogin();
  });
  const endings = [
    watchNetwork((isConnected) => NetWorkStore.updateConnectStatus(isConnected)),
    watchLinks(openLink),
    guides.remove,
    () => states.remove(),
  ];
  return () => {
    for (const end of endings) end();
  };
}

/** Lives for the whole run: the scenes, and above them dialogs, notices and toasts. */
export function Root() {
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    BugsnagHelper.init();
    void GuideManager.getGuideSaveValue();
    void settleTexts().finally(() => setSettled(true));
    return watchOutside();
  }, []);
  return (
    <View style={styles.root}>
      <StatusBar barStyle="dark-content" translucent backgroundColor="transparent" />
      <ModalHost onBackKey={onBackKey}>
        <ErrorBoundary>{isSettled && <Router />}</ErrorBoundary>
      </ModalHost>
      <NoticeHost />
      <LoadingOverlay />
      <ToastHost />
    </View>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
