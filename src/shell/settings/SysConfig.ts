import { action, observableRef } from 'mobx';
import type { SysConfigObj, SysConfigReply } from '../../model/api';
import { UrlConfig } from '../../net/serviceConfig';
import { AuthApi } from '../../net/services';
import { RecordLoader } from '../base/background';

const INTERVAL = 300_000;

/** The platform's system configuration: feature switches, the way to log in and its own addresses. */
class SystemConfiguration {
  /** The last answer. Whoever needs a switch computes it from here. */
  @observableRef accessor sysConfig: Partial<SysConfigReply> | undefined;
  private requestTime = Number.NEGATIVE_INFINITY;
  private readonly loader = new RecordLoader(
    () => AuthApi.getSysConfigService().getSysConfig(),
    (reply) => this.initInfoData(reply),
    { isPublic: true, isUsable: (reply) => Boolean(reply?.SysConfigObj) },
  );

  get switches(): Partial<SysConfigObj> {
    return this.sysConfig?.SysConfigObj ?? {};
  }

  /** Asks again when the last answer is older than five minutes, or while there is none. */
  getSysConfig() {
    const now = performance.now();
    if (this.sysConfig && now - this.requestTime <= INTERVAL) return;
    this.requestTime = now;
    void this.loader.load();
  }

  getSysVersion() {
    return this.switches.sysVersion ?? '';
  }

  @action initInfoData(reply: SysConfigReply) {
    this.requestTime = performance.now();
    this.sysConfig = reply;
    UrlConfig.setWebUrl(reply.SysConfigObj.serviceURL);
    UrlConfig.setApiUrl(reply.SysConfigObj.apiServiceURL);
  }
}

export const SysConfig = new SystemConfiguration();
