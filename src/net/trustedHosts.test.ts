import { ApiTokenService } from 'orvik-app-basic-module';
import { appProfile, buildSwitches } from '@/utils/appProfile';
import { UrlConfig } from './serviceConfig';
import { hasBridge, withToken } from './trustedHosts';

beforeAll(() => {
  UrlConfig.setApiUrl('https://api.orvik.test');
  UrlConfig.setWebUrl('https://www.orvik.test/app');
  buildSwitches.trustedHosts.push(' fuel.partner.test');
  buildSwitches.bridgeHosts.push('pay.bank.test');
  ApiTokenService.setToken('a+b');
});

test.each([
  [`${appProfile.appApi}/help`, '?'],
  ['https://api.orvik.test/help', '?'],
  ['https://WWW.orvik.test:443/help?type=1', '&'],
  ['https://www.orvik.test/?v=2#/map', '?'],
  ['https://fuel.partner.test/#/pay?id=7', '&'],
])('%s gets the token', (url, joint) => {
  expect(withToken(url, 'Token')).toBe(`${url}${joint}Token=a%2Bb`);
});

test.each([
  'https://other.test/?next=https://api.orvik.test',
  'https://api.orvik.test.other.test/',
  'https://api.orvik.test@other.test/',
  'https://other.test\\@api.orvik.test/',
  'https://api.orvik.test:8443/',
  'http://api.orvik.test/',
  'http://fuel.partner.test/',
  'https://pay.bank.test/',
  'javascript://api.orvik.test/%0aalert(1)',
  '',
])('"%s" does not', (url) => {
  expect(withToken(url)).toBe(url);
});

test.each([
  ['https://pay.bank.test/sign', true],
  ['https://fuel.partner.test', true],
  ['http://pay.bank.test/sign', false],
  ['https://pay.bank.test.other.test', false],
  ['https://named.test/done', true],
  ['http://named.test/done', false],
  ['https://named.test:8443', false],
])('%s has the bridge: %s', (url, has) => {
  expect(hasBridge(url, 'https://named.test/pay?next=https://other.test')).toBe(has);
});
