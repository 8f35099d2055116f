import { ApiTokenService } from 'orvik-app-basic-module';
import { appProfile, buildSwitches } from '@/utils/appProfile';
import { UrlConfig } from './serviceConfig';

/** Strict on purpose: with a user name or a backslash before the path, a browser may go to another host. */
const ORIGIN = /^https?:\/\/[a-z\d.-]+(:\d+)?(?=[/?#]|$)/i;

const originOf = (url: string) =>
  ORIGIN.exec(url)?.[0]
    .toLowerCase()
    .replace(/^(https:.*):443$|^(http:.*):80$/, '$1$2');

/** The platform's own hosts always count, also those that the build names. A partner's host counts only over https. */
function isOwnOr(hosts: readonly string[], url: string) {
  const own = [UrlConfig.APP_API, UrlConfig.WEB_API, appProfile.appApi, appProfile.webApi];
  const partners = hosts.map((host) => `https://${host.trim()}`);
  const origin = originOf(url);
  return !!origin && [...own, ...partners].map(originOf).includes(origin);
}

/** Whether a page may know the driver. */
export const isTrustedUrl = (url: string) => isOwnOr(buildSwitches.trustedHosts, url);

/**
 * Whether a page may call the client's bridge. That of a bank or payment company may, and is told nothing: the build
 * lists its host, or the platform has named it in `bankUrl`.
 */
export function hasBridge(url: string, bankUrl = '') {
  const bankHost = originOf(bankUrl)?.split('//')[1] ?? '';
  return isOwnOr([...buildSwitches.trustedHosts, ...buildSwitches.bridgeHosts, bankHost], url);
}

/**
 * Adds the driver's token as the last parameter. An address of any other host comes back unchanged. Pages that route by
 * the part behind "#" read their parameters there.
 */
export function withToken(url: string, parameter = 'token') {
  if (!isTrustedUrl(url)) return url;
  const hasQuery = url.includes('?', url.indexOf('#') + 1);
  return `${url}${hasQuery ? '&' : '?'}${parameter}=${encodeURIComponent(ApiTokenService.getToken())}`;
}
