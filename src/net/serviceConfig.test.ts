import { ApiTokenService } from 'orvik-app-basic-module';
import { resetImageURL, serviceConfig, UrlConfig } from './serviceConfig';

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
  expect([UrlConfig.APP_API, serviceConfig.fileUrlMin.split('/api/')[0]]).toEqual([base, base]);
});

test('a release never goes from https to http', () => {
  const build = jest.replaceProperty(globalThis as unknown as { __DEV__: boolean }, '__DEV__', false);
  UrlConfig.setApiUrl('http://api.orvik.test');
  build.restore();
  expect(UrlConfig.APP_API).toBe(BASE);
});

test("file links carry the driver's token until he logs out", async () => {
  ApiTokenService.setToken('a+b');
  resetImageURL();
  expect(serviceConfig.fileUrlIcon).toBe(`${BASE}/api/services/Auth/File/GetFile?token=a%2Bb&Mode=icon&Id=`);
  await ApiTokenService.removeToken();
  expect(serviceConfig.fileUrlIcon).toContain('?token=&');
});
