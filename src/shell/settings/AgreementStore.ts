import { action, computed, observable } from 'mobx';
import { Platform } from 'react-native';
import { StorageKeys } from '@/model/StorageKeys';
import { consent } from '@/platform/consent';
import { nativeShell } from '@/platform/nativeShell';
import { StorageUtil } from '@/platform/StorageUtil';
import { appProfile, ChannelConfig } from '@/utils/appProfile';

const consentKey = StorageKeys.storeKey + appProfile.clientKey;

/** Whether the driver has agreed to the privacy notice of this version of the client. */
class PrivacyAgreement {
  @observable accessor isShowAgreement = false;

  @computed get isCanShow() {
    return this.isShowAgreement;
  }

  @action setAgreementShowStatus(isShown: boolean) {
    this.isShowAgreement = isShown;
  }

  /** Asks for the agreement unless it was given for this version. What cannot be read counts as not given. */
  async handleLocalAgreementStatus() {
    const agreed = await StorageUtil.getStringData(consentKey).catch(() => '');
    const isGranted = agreed === appProfile.currentVersion;
    this.setAgreementShowStatus(!isGranted);
    if (isGranted) consent.grant(startKits);
  }

  /** The driver agrees. It holds for this run even when it cannot be stored; then the notice comes again. */
  handleClickKnow() {
    this.setAgreementShowStatus(false);
    void StorageUtil.saveStringData(consentKey, appProfile.currentVersion);
    consent.grant(() => {
      startKits();
      // From then on Android's push service starts with the app. An iPhone's waits for a login (`Push`).
      if (Platform.OS !== 'ios') nativeShell.initPush();
    });
  }
}

function startKits() {
  const { mapChannel, iosGaoDe, androidGaoDe } = ChannelConfig;
  // The other map channels need no preparing.
  if (mapChannel === 'gaode') nativeShell.initMap(Platform.OS === 'ios' ? iosGaoDe : androidGaoDe);
  nativeShell.initSDK();
}

export const AgreementStore = new PrivacyAgreement();
