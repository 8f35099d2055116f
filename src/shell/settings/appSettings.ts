import { ApiTokenService } from 'orvik-app-basic-module';
import { session } from '@/shell/base/session';
import { AppInfoStore } from './AppInfoStore';
import { LocationInit } from './LocationInit';
import { SysConfig } from './SysConfig';
import { UpdateStore } from './UpdateStore';

/** In ms. Long enough for a first login after the start, and too short for the next driver's login on another day. */
const HOLDS_FOR = 300_000;
/** In ms. A client may stay open for days, so older settings are loaded again. */
const LASTS_FOR = 3_600_000;
let askedAt = Number.NEGATIVE_INFINITY;

/** By the phone's clock: that of `performance` stands still while the phone sleeps. */
const isWithin = (time: number) => Math.abs(Date.now() - askedAt) < time;

/** Loads all that the operator may change: at each start, and when the platform says so. */
export function getAppSetting() {
  askedAt = Date.now();
  AppInfoStore.getAppInfo();
  SysConfig.getSysConfig();
  if (ApiTokenService.getToken()) session.configure();
}

/** Call it after a login. The start has mostly loaded already what is the same for everybody. */
export function renewAppSetting() {
  if (isWithin(HOLDS_FOR)) return session.configure();
  getAppSetting();
  void LocationInit.getSetting();
  UpdateStore.checkUpdate();
}

/** Call it after a time without pushes. The operator seldom changes these settings, and they are many. */
export function renewOldSetting() {
  if (!isWithin(LASTS_FOR)) getAppSetting();
}
