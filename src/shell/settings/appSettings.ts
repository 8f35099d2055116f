import { ApiTokenService } from 'orvik-app-basic-module';
import { session } from '@/shell/base/session';
import { AppInfoStore } from './AppInfoStore';
import { LocationInit } from './LocationInit';
import { SysConfig } from './SysConfig';
import { UpdateStore } from './UpdateStore';

/** Covers a first login, and not the next driver's of another day. */
const HOLDS_FOR = 300_000;
/** For a client that stays open for days. */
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

/** After a login: what is the same for everybody, the start has mostly asked for. */
export function renewAppSetting() {
  if (isWithin(HOLDS_FOR)) return session.configure();
  getAppSetting();
  void LocationInit.getSetting();
  UpdateStore.checkUpdate();
}

/** After a time without pushes: the operator seldom changes these, and they are many. */
export function renewOldSetting() {
  if (!isWithin(LASTS_FOR)) getAppSetting();
}
