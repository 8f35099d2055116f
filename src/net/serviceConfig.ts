import { ApiTokenService } from 'orvik-app-basic-module';
import { keyValueStorage } from '@/platform/keyValueStorage';
import { appProfile, buildSwitches } from '@/utils/appProfile';

const BASE_URL = /^https?:\/\/[\w.-]+(:\d+)?(\/[\w.~%/-]*)?$/;

/** A base URL that the server names is taken only when it is one, and never leads from https to http. */
function acceptedBase(url: string | undefined, current: string) {
  if (buildSwitches.is_custom) return current;
  const base = BASE_URL.exec(url ?? '')?.[0].replace(/\/+$/, '') ?? '';
  const isWeaker = !__DEV__ && current.startsWith('https:') && base.startsWith('http:');
  return isWeaker ? current : base || current;
}

/** Where the platform is. Its system configuration may name other addresses than the build. */
export const UrlConfig = {
  APP_API: appProfile.appApi,
  WEB_API: appProfile.webApi,

  setApiUrl(url: string | undefined) {
    this.APP_API = acceptedBase(url, this.APP_API);
  },

  setWebUrl(url: string | undefined) {
    this.WEB_API = acceptedBase(url, this.WEB_API);
  },
};

ApiTokenService.connect(keyValueStorage);
