import { getImageUrl } from './fileLinks';
import { UrlConfig } from './serviceConfig';

const BASE = 'https://api.orvik.test';

beforeEach(() => UrlConfig.setApiUrl(BASE));

test.each([
  ['https://other.test:8443/orvik//', 'https://other.test:8443/orvik'],
  ['', BASE],
  ['see http://other.test', BASE],
  ['https://other.test?next=', BASE],
  ['https://api.orvik.test@other.test', BASE],
  ['https://other.test and more', BASE],
])('when the platform names "%s", requests and file links go to %s', (named, base) => {
  UrlConfig.setApiUrl(named);
  expect([UrlConfig.APP_API, getImageUrl('Normal', 'a').split('/api/')[0]]).toEqual([base, base]);
});

test('a release never goes from https to http', () => {
  const build = jest.replaceProperty(globalThis as unknown as { __DEV__: boolean }, '__DEV__', false);
  UrlConfig.setApiUrl('http://api.orvik.test');
  build.restore();
  expect(UrlConfig.APP_API).toBe(BASE);
});
