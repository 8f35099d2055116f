import { ApiTokenService } from 'orvik-app-basic-module';
import { session } from '@/shell/base/session';
import { AppInfoStore } from './AppInfoStore';
import { LocationInit } from './LocationInit';
import { SysConfig } from './SysConfig';
import { UpdateStore } from './UpdateStore';

/** Covers a first login, and not the next driver's of another day. */
const HOLDS_FOR = 300_000;
let askedAt = Number.NEGATIVE_INFINITY;

/** Loads all that the operator may change: at each start, and when the platform says so. */
export function getAppSetting() {
  askedAt = performance.now();
  AppInfoStore.getAppInfo();
  SysConfig.getSysConfig();
  if (ApiTokenService.getToken()) session.configure();
}

/** After a login: what is the same for everybody, the start has mostly asked for. */
export function renewAppSetting() {
  if (performance.now() - askedAt < HOLDS_FOR) return session.configure();
  getAppSetting();
  void LocationInit.getSetting();
  UpdateStore.checkUpdate();
}
