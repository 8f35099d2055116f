import { action, observable } from 'mobx';
import { ApiTokenService, Toast } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import { t } from '../../i18n/I18nManager';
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
  });
  return response.json();
}

/** Whether there is a newer package of the client. */
class Updates {
  /** The row of the version shows a mark. */
  @observable accessor isAppUpdate = false;
  /** Version for which the update page was opened in this run. */
  private openedFor = '';

  /** The driver hears of the result only when he asked for the check himself. */
  checkUpdate(isManual = false) {
    if (Platform.OS === 'ios') return;
    const reply = askUpdateServer().catch(() => undefined);
    inBackground(reply, (version) => {
      if (version?.code === 1) this.take(version, isManual);
      else if (isManual && !version) Toast.fail(t('appDriverHint:toast.stores125'));
    });
  }

  /** Coming back from the update page checks again, so only a forced package opens it more than once. */
  @action private take(version: VersionReply, isManual: boolean) {
    const { forceUpdate, isCanUpdate, downloadUrl = '', updateInfo = '', md5Sum = '', appVersion = '' } = version;
    this.isAppUpdate = Boolean(forceUpdate || isCanUpdate);
    if (!this.isAppUpdate) {
      if (isManual) Toast.success(t('appDriverHint:toast.stores121'));
      return;
    }
    if (this.openedFor === appVersion && !forceUpdate && !isManual) return;
    this.openedFor = appVersion;
    shell.jump2autoUpdatePage(UrlConfig.AUTO_UPDATE_URL, downloadUrl, updateInfo, md5Sum, appVersion, true);
  }
}

export const UpdateStore = new Updates();
