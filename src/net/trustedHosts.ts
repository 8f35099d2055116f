import { ApiTokenService } from 'orvik-app-basic-module';
import { buildSwitches } from '../utils/appProfile';
import { UrlConfig } from './serviceConfig';

/** Strict on purpose: with a user name or a backslash before the path, a browser may go to another host. */
const ORIGIN = /^https?:\/\/[a-z\d.-]+(:\d+)?(?=[/?#]|$)/i;

const originOf = (url: string) =>
  ORIGIN.exec(url)?.[0]
    .toLowerCase()
    .replace(/^(https:.*):443$|^(http:.*):80$/, '$1$2');

/** Whether a page may know the driver: it is the platform's own, or, over https, that of a partner of this build. */
export function isTrustedUrl(url: string) {
  const partners = buildSwitches.trustedHosts.map((host) => `https://${host.trim()}`);
  const origin = originOf(url);
  return !!origin && [UrlConfig.APP_API, UrlConfig.WEB_API, ...partners].map(originOf).includes(origin);
}

/**
 * The address with the driver's token as its last parameter; that of any other host comes back as it is. Pages
 * that route by the part behind "#" read their parameters there.
 */
export function withToken(url: string, parameter = 'token') {
  if (!isTrustedUrl(url)) return url;
  const hasQuery = url.includes('?', url.indexOf('#') + 1);
  return `${url}${hasQuery ? '&' : '?'}${parameter}=${encodeURIComponent(ApiTokenService.getToken())}`;
}
