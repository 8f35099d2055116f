import { updater } from '@/platform/updater';
import { appProfile } from '@/utils/appProfile';
import { isNewer, packageOffer, scriptOffer, storeOffer } from './offers';

test.each([
  ['6.48.11', true],
  ['6.49', true],
  ['7', true],
  ['6.100.0', true],
  ['6.48.10.101', true],
  ['6.48.10', false],
  ['6.48.10.100', false],
  ['6.48.10.100.1', false],
  ['6.48.9.999', false],
  ['5.99.99', false],
  ['6.x.11', true],
  ['beta', false],
])('%s is newer than 6.48.10.100: %s', (version, expected) => {
  expect(isNewer(version, '6.48.10.100')).toBe(expected);
});

test('only this app is taken from the store', () => {
  const entry = { trackName: `${appProfile.appName} 司机端`, trackViewUrl: 'https://store/app', version: '9' };
  expect(storeOffer(entry)).toBeDefined();
  expect(storeOffer({ ...entry, trackName: '别的应用' })).toBeUndefined();
});

const { role, appName } = appProfile;
const about = (data: object) => JSON.stringify({ data });

test.each([
  ['all clients of the role', about({ role, isAllUpdate: true }), true],
  ['this client', about({ role, targetClients: ['其他', appName] }), true],
  ['other clients', about({ role, targetClients: [`${appName} 2`] }), false],
  ['no clients', about({ role, isAllUpdate: false }), false],
  ['another role', about({ role: '货主端', isAllUpdate: true }), false],
  ['nobody knows whom', '修复问题', false],
])('a bundle for %s is offered: %#', (_, description, isOffered) => {
  const offer = scriptOffer({ description, isMandatory: true, install: async () => {} });
  expect(offer !== undefined).toBe(isOffered);
});

test.each([
  ['https://files.example.com/a.apk', 'AB', true],
  ['http://localhost:8080/a.apk', 'AB', true],
  ['http://files.example.com/a.apk', 'AB', false],
  ['http://localhost.example.com/a.apk', 'AB', false],
  ['http://localhost:80@example.com/a.apk', 'AB', false],
  ['file:///sdcard/a.apk', 'AB', false],
  ['https://files.example.com/a.apk', '', false],
])('a release takes the package %s with the digest "%s": %s', async (downloadUrl, md5Sum, isTaken) => {
  jest.replaceProperty(globalThis as unknown as { __DEV__: boolean }, '__DEV__', false);
  const installPackage = jest.spyOn(updater, 'installPackage').mockClear().mockResolvedValue();
  const offer = packageOffer({ code: 1, forceUpdate: true, downloadUrl, md5Sum });
  await offer
    ?.install({ onProgress() {}, signal: new AbortController().signal, isAwaited: () => true })
    .catch(() => {});
  expect(installPackage).toHaveBeenCalledTimes(isTaken ? 1 : 0);
  // What cannot be installed locks nobody out, and is reported.
  expect([offer?.force, offer?.fault === undefined]).toEqual([isTaken, isTaken]);
});
