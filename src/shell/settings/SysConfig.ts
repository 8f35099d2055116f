import type { SysConfigReply } from '../../model/api';
import { UrlConfig } from '../../net/serviceConfig';
import { AuthApi } from '../../net/services';
import { RecordLoader } from '../base/background';
import { takeSettings } from './settings';

const INTERVAL = 300_000;

/** Loads the platform's system configuration: some of it is in `settings`, and it may name other addresses. */
class SystemConfiguration {
  private hasCome = false;
  private requestTime = Number.NEGATIVE_INFINITY;
  private readonly loader = new RecordLoader(
    () => AuthApi.getSysConfigService().getSysConfig(),
    (reply) => this.apply(reply),
    { isPublic: true, isUsable: (reply) => Boolean(reply?.SysConfigObj) },
  );

  /** Asks again when the last answer is older than five minutes, or while there is none. */
  getSysConfig() {
    const now = performance.now();
    if (this.hasCome && now - this.requestTime <= INTERVAL) return;
    this.requestTime = now;
    void this.loader.load();
  }

  private apply({ SysConfigObj, LoginValidType }: SysConfigReply) {
    this.hasCome = true;
    this.requestTime = performance.now();
    takeSettings('system', new Map(Object.entries({ ...SysConfigObj, LoginValidType })));
    UrlConfig.setWebUrl(SysConfigObj.serviceURL);
    UrlConfig.setApiUrl(SysConfigObj.apiServiceURL);
  }
}

export const SysConfig = new SystemConfiguration();
