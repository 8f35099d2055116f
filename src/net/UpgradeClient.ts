import { ApiTokenService, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { appProfile } from '@/utils/appProfile';
import { isSafeSource } from '@/utils/isSafeSource';

const TIMEOUT = 60_000;

export interface VersionReply {
  /** 1: the reply carries version information. */
  code: number;
  isCanUpdate?: boolean;
  forceUpdate?: boolean;
  downloadUrl?: string;
  updateInfo?: string;
  md5Sum?: string;
  appVersion?: string;
}

/** The app as the store lists it. */
export interface StoreEntry {
  trackName?: string;
  trackViewUrl?: string;
  version?: string;
}

/** Asks the update server and the app store for newer versions, outside the platform's API. A failure gives nothing. */
export const UpgradeClient = {
  autoUpdate(currentVersion: string) {
    const { auto_update_url, role, product, clientKey } = appProfile;
    return ask<VersionReply>(`${auto_update_url}/api/Apk/GetVersion`, {
      method: 'POST',
      headers: {
        Authorization: `Bearer ${ApiTokenService.getToken()}`,
        'Content-Type': 'application/json',
        isapp: 'true',
      },
      body: JSON.stringify({ currentVersion, role, product, clientKey }),
    });
  },

  async lookUp(store: string, by: 'bundleId' | 'id', value: string | undefined) {
    if (!value) return undefined;
    const reply = await ask<{ results?: StoreEntry[] }>(`${store}/cn/lookup?${by}=${encodeURIComponent(value)}`);
    return reply?.results?.[0];
  },
};

async function ask<Reply>(url: string, options?: RequestInit): Promise<Reply | undefined> {
  if (!isSafeSource(url)) return undefined;
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(), TIMEOUT);
  try {
    const response = await fetch(url, { ...options, signal: request.signal });
    if (response.status === 401) Toast.fail(t('appDriverHint:toast.authorizeError' /* 授权失败, 请提交认证信息 */));
    // Read in any case: a response that nobody reads would keep its connection.
    const reply = await response.json();
    return response.status < 500 ? reply : undefined;
  } catch {
    return undefined;
  } finally {
    clearTimeout(timer);
  }
}
