import { action, observable } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import { UrlConfig } from '../../net/serviceConfig';
import { shell } from '../../platform/shell';
import { appProfile } from '../../utils/appProfile';
import { inBackground } from '../base/background';

interface VersionReply {
  /** 1: the reply carries version information. */
  code: number;
  isCanUpdate?: boolean;
  forceUpdate?: boolean;
  downloadUrl?: string;
  updateInfo?: string;
  md5Sum?: string;
  appVersion?: string;
}

const TIMEOUT = 60_000;

async function askUpdateServer(): Promise<VersionReply> {
  const { currentVersion, role, product, clientKey } = appProfile;
  const response = await fetch(`${UrlConfig.AUTO_UPDATE_URL}/api/Apk/GetVersion`, {
    method: 'POST',
    headers: {
      Authorization: `Bearer ${ApiTokenService.getToken()}`,
      'Content-Type': 'application/json',
      isapp: 'true',
    },
    body: JSON.stringify({ currentVersion, role, product, clientKey }),
    signal: AbortSignal.timeout(TIMEOUT),
  });
  // No version is known of a server that cannot say one.
  return response.json().catch(() => ({ code: 0 }));
}

/** Whether there is a newer package of the client. */
class Updates {
  /** The row of the version shows a mark. */
  @observable accessor isAppUpdate = false;
  /** Version for which the update page was opened in this run. */
  private openedFor = '';

  /** Returning from the update page checks again, so an optional package opens the page only once. */
  checkUpdate() {
    if (Platform.OS === 'ios') return;
    const reply = askUpdateServer().catch((): VersionReply => ({ code: 0 }));
    inBackground(reply, (version) => version?.code === 1 && this.offer(version));
  }

  @action private offer(version: VersionReply) {
    const { forceUpdate, isCanUpdate, downloadUrl = '', updateInfo = '', md5Sum = '', appVersion = '' } = version;
    this.isAppUpdate = Boolean(forceUpdate || isCanUpdate);
    if (!this.isAppUpdate || (!forceUpdate && this.openedFor === appVersion)) return;
    this.openedFor = appVersion;
    shell.jump2autoUpdatePage(UrlConfig.AUTO_UPDATE_URL, downloadUrl, updateInfo, md5Sum, appVersion, true);
  }
}

export const UpdateStore = new Updates();
