import { action, computed, observable } from 'mobx';
import { BugsnagHelper, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { UpgradeClient } from '@/net/UpgradeClient';
import { updater } from '@/platform/updater';
import { appProfile, buildSwitches, ChannelConfig } from '@/utils/appProfile';
import { numberIs } from '@/utils/values';
import { packageOffer, scriptOffer, storeOffer } from './offers';
import { type Offer, Update } from './Update';
import { setJsVersionCode } from './versions';

/** Looks for a newer app and a newer script bundle. */
class Updates {
  /** There is a newer app, also when the driver has put it off: the row of the version shows a mark. */
  @observable accessor isAppUpdate = false;
  private readonly app = new Update();
  private readonly script = new Update();
  /** Versions of the app that were offered in this run. */
  private readonly offered = new Set<string | undefined>();

  /** The update that the notice shows: the one that is being installed, else the app's, which brings its own script. */
  @computed get current() {
    const onOffer = [this.app, this.script].filter(({ offer }) => offer);
    return onOffer.find(({ isUpdating }) => isUpdating) ?? onOffer[0];
  }

  @computed get isUpdate() {
    return this.current !== undefined;
  }

  /** The driver hears that there is nothing new only when he has asked himself. */
  async checkUpdate(isManual = false) {
    if (ChannelConfig.loginType === 1) return;
    await Promise.all([this.checkApp(isManual), this.checkScript()]);
  }

  private async checkApp(isManual: boolean) {
    const { appSource, appVersion } = updater;
    if (appSource.kind === 'store') {
      const entry =
        (await UpgradeClient.lookUp(appSource.lookupUrl, 'bundleId', appSource.bundleId)) ??
        (await UpgradeClient.lookUp(appSource.lookupUrl, 'id', appProfile.appleId));
      if (entry) this.takeApp(storeOffer(entry), entry.version, isManual);
      return;
    }
    const reply = appSource.kind === 'none' ? { code: 1 } : await UpgradeClient.autoUpdate(appVersion);
    if (!reply || !numberIs(reply.code, 1)) {
      if (isManual) Toast.fail(t('appDriverHint:toast.stores125' /* 暂未获取到版本信息! */));
      return;
    }
    this.takeApp(packageOffer(reply), reply.appVersion, isManual);
    if (isManual && !this.isAppUpdate) Toast.success(t('appDriverHint:toast.stores121' /* 当前已是最新版本! */));
  }

  /** Each return from the store or the installer checks again, so a version that may wait is offered once a run. */
  @action private takeApp(offer: Offer | undefined, version: string | undefined, isManual: boolean) {
    this.isAppUpdate = offer !== undefined;
    if (!offer) return this.app.close();
    if (offer.fault && !this.offered.has(version)) BugsnagHelper.notify(offer.fault);
    if (offer.force || isManual || this.app.offer || !this.offered.has(version)) this.app.propose(offer);
    this.offered.add(version);
  }

  /** A failed check changes nothing; a bundle that was withdrawn takes its notice along. */
  private async checkScript() {
    // A client that runs a hot update goes on looking for others, however it was built: else nobody could withdraw it.
    if (!buildSwitches.is_update && !updater.scriptLabel) return;
    setJsVersionCode(updater.scriptLabel);
    const [end] = await Promise.allSettled([updater.findScript()]);
    if (end.status === 'rejected') return;
    const offer = end.value && scriptOffer(end.value);
    if (offer) this.script.propose(offer);
    else this.script.close();
  }
}

export const UpdateStore = new Updates();
