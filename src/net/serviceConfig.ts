import { ApiTokenService } from 'orvik-app-basic-module';
import { keyValueStorage } from '../platform/keyValueStorage';
import { appProfile, buildSwitches } from '../utils/appProfile';
import timeouts from './timeouts.json';

const SLOW_TIMEOUT = 10_000;
const BASE_URL = /^https?:\/\/[\w.-]+(:\d+)?(\/[\w.~%/-]*)?$/;

/** A base URL that the server names is taken only when it is one, and never leads from https to http. */
function acceptedBase(url: string | undefined, current: string) {
  const base = BASE_URL.exec(url ?? '')?.[0].replace(/\/+$/, '') ?? '';
  return !__DEV__ && current.startsWith('https:') && base.startsWith('http:') ? '' : base;
}

/** The base URLs in force; the system configuration may replace the first two. */
export const UrlConfig = {
  APP_API: appProfile.appApi as string,
  WEB_API: appProfile.webApi as string,
  AUTO_UPDATE_URL: appProfile.auto_update_url as string,
  EDITABLE: buildSwitches.editable,

  setApiUrl(url: string | undefined) {
    const base = buildSwitches.is_custom ? '' : acceptedBase(url, this.APP_API);
    if (!base) return;
    this.APP_API = base;
    if (base !== serviceConfig.serviceURL) serviceConfig.setUrl(base);
  },

  setWebUrl(url: string | undefined) {
    if (!buildSwitches.is_custom) this.WEB_API = acceptedBase(url, this.WEB_API) || this.WEB_API;
  },
};

/** The service configuration: where proxies send and how file links begin. */
class ServiceProxyConfig {
  serviceURL: string = UrlConfig.APP_API;
  readonly timeout =
    appProfile.clientKey && buildSwitches.slowClients.includes(appProfile.clientKey) ? SLOW_TIMEOUT : timeouts.default;
  /** Beginnings of a file's link; the file's id follows. They hold the token of the last `setUrl`. */
  fileUrlView = '';
  fileUrlSource = '';
  fileUrlMin = '';
  fileUrlIcon = '';

  setImageUrlPrefix(mode: string) {
    const token = encodeURIComponent(ApiTokenService.getToken());
    return `${this.serviceURL}/api/services/Auth/File/GetFile?token=${token}&${mode}`;
  }

  setUrl(url?: string) {
    if (url) this.serviceURL = url;
    this.fileUrlView = this.setImageUrlPrefix('Mode=view&Id=');
    this.fileUrlSource = this.setImageUrlPrefix('Mode=source&Id=');
    this.fileUrlMin = this.setImageUrlPrefix('Mode=min&Id=');
    this.fileUrlIcon = this.setImageUrlPrefix('Mode=icon&Id=');
  }
}

export const serviceConfig = new ServiceProxyConfig();

/** Puts the token of the moment into the file links. */
export const resetImageURL = () => serviceConfig.setUrl();

ApiTokenService.connect(keyValueStorage, resetImageURL);
void ApiTokenService.syncToken(resetImageURL);
