import type { SysConfigReply } from '@/model/api';
import { UrlConfig } from '@/net/serviceConfig';
import { AuthApi } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { takeSettings } from './settings';

const INTERVAL = 300_000;

/** Loads the platform's system configuration: its switches into `settings`, and addresses other than the build's. */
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
    // By the phone's clock: that of `performance` stands still while the phone sleeps.
    const now = Date.now();
    if (this.hasCome && Math.abs(now - this.requestTime) <= INTERVAL) return;
    this.requestTime = now;
    void this.loader.load();
  }

  private apply({ SysConfigObj, LoginValidType }: SysConfigReply) {
    this.hasCome = true;
    this.requestTime = Date.now();
    // The addresses first: when a switch goes on, stores send requests to the platform at once.
    UrlConfig.setWebUrl(SysConfigObj.serviceURL);
    UrlConfig.setApiUrl(SysConfigObj.apiServiceURL);
    takeSettings('system', new Map(Object.entries({ ...SysConfigObj, LoginValidType })));
  }
}

export const SysConfig = new SystemConfiguration();
