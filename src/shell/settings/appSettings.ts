import { ApiTokenService } from 'orvik-app-basic-module';
import { session } from '../base/session';
import { AppInfoStore } from './AppInfoStore';
import { SysConfig } from './SysConfig';

/** Loads all that the operator may change: at each start, after a login, and when the platform says so. */
export function getAppSetting() {
  AppInfoStore.getAppInfo();
  SysConfig.getSysConfig();
  if (ApiTokenService.getToken()) session.configure();
}
