import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { appProfile } from '@/utils/appProfile';
import { expo } from '../app.json';
import { takeNewestLink } from './withNewestLink';
import { startInScene } from './withScenes';

const root = join(__dirname, '..');

const complete = {
  TRIAL_BUILD: '',
  EXPO_PUBLIC_APP_API: 'https://api.example.com',
  EXPO_PUBLIC_CLIENT_KEY: 'client',
  ...Object.fromEntries([1, 2, 3, 4].map((piece) => [`EXPO_PUBLIC_CIPHER_KEY_${piece}`, '12345678'])),
  EXPO_PUBLIC_CIPHER_IV: '1234567812345678',
  EXPO_PUBLIC_SMS_MARKER: 'marker',
  EXPO_PUBLIC_PAY_SMS_MARKER: 'marker',
  EXPO_PUBLIC_UPDATE_API: '',
  EXPO_PUBLIC_THEME_COLOR: '',
};

test.each([
  ['APP_API', ''],
  ['APP_API', 'http://api.example.com'],
  ['CLIENT_KEY', ''],
  ['CIPHER_KEY_1', ''],
  ['CIPHER_IV', '1234'],
  ['SMS_MARKER', '&marker&'],
  ['UPDATE_API', 'http://update.example.com'],
  ['THEME_COLOR', '0A7D32'],
])('a release is refused when %s is "%s"', (name, value) => {
  Object.assign(process.env, complete, { [`EXPO_PUBLIC_${name}`]: value });
  expect(() => require('../app.config')({ config: expo })).toThrow(`A release needs EXPO_PUBLIC_${name}`);
});

test.each([
  ['1.0', '1'],
  ['6.48.10', '20261231'],
])('version %s of build %s is refused: Android would take no later package over it', (version, buildNumber) => {
  Object.assign(process.env, complete);
  const config = { ...expo, version, ios: { ...expo.ios, buildNumber } };
  expect(() => require('../app.config')({ config })).toThrow('In app.json, version must be');
});

test('packages that would never ask for the newer scripts that they can take are refused', () => {
  const scripts = { SCRIPT_UPDATE_URL: 'https://scripts.example.com', SCRIPT_CERTIFICATE: 'certificate.pem' };
  Object.assign(process.env, complete, scripts, { EXPO_PUBLIC_IS_UPDATE: '' });
  const build = () => require('../app.config')({ config: expo }).updates;
  expect(build).toThrow('EXPO_PUBLIC_IS_UPDATE');
  process.env.EXPO_PUBLIC_IS_UPDATE = '1';
  expect(build()).toMatchObject({ url: scripts.SCRIPT_UPDATE_URL });
  for (const name of Object.keys(scripts)) delete process.env[name];
});

test('whoever builds the site without a setting reads which it is, and no stack', () => {
  const { status, stderr } = spawnSync(process.execPath, [require.resolve('tsx/cli'), 'scripts/buildSite.ts'], {
    cwd: root,
    encoding: 'utf8',
    env: { ...process.env, ...complete, EXPO_PUBLIC_APP_API: '' },
  });
  expect(status).toBe(1);
  expect(stderr).toContain('A release needs EXPO_PUBLIC_APP_API');
  expect(stderr).not.toMatch(/^ +at /m);
});

/** A file of the projects that Expo generates. */
const templateOf = (file: string) =>
  spawnSync('tar', ['-xzOf', require.resolve('expo/template.tgz'), `package/${file}`], { encoding: 'utf8' }).stdout;

test('the page on releases names every setting', () => {
  const page = readFileSync(join(root, 'docs/release.md'), 'utf8');
  const settings =
    readFileSync(join(root, 'src/utils/appProfile.ts'), 'utf8').match(/(?<=EXPO_PUBLIC_)[A-Z]\w*/g) ?? [];
  expect(settings).not.toEqual([]);
  // Of the cipher key's four pieces the page names only the first.
  expect(settings.filter((name) => !/KEY_[234]/.test(name) && !page.includes(`\`${name}`))).toEqual([]);
});

describe('the native projects of a release', () => {
  const cli = [require.resolve('expo/bin/cli'), 'config', '--type', 'introspect', '--json'];
  const { stdout, stderr } = spawnSync(process.execPath, cli, {
    cwd: root,
    encoding: 'utf8',
    env: { ...process.env, ...complete },
  });
  if (!stdout) throw new Error(stderr);
  const config = JSON.parse(stdout);
  const { android, ios } = config._internal.modResults;

  test('have the version that the client tells the update server, and take no script of another', () => {
    const { CFBundleShortVersionString, CFBundleVersion } = ios.infoPlist;
    expect(`${CFBundleShortVersionString}.${CFBundleVersion}`).toBe(appProfile.currentVersion);
    const digits = appProfile.currentVersion.split('.').map((part, index) => part.padStart(index < 3 ? 2 : 3, '0'));
    expect(config.android.versionCode).toBe(Number(digits.join('')));
    expect(config.runtimeVersion).toBe(appProfile.currentVersion);
  });

  test("give an iPhone's window to a scene: iOS 27 ends the client otherwise", () => {
    const [session] =
      ios.infoPlist.UIApplicationSceneManifest.UISceneConfigurations.UIWindowSceneSessionRoleApplication;
    expect(session.UISceneDelegateClassName).toBe('$(PRODUCT_MODULE_NAME).SceneDelegate');
    const code = startInScene(templateOf('ios/HelloWorld/AppDelegate.swift'));
    expect(code).toContain('class SceneDelegate: ExpoAppSceneDelegate');
    expect(code).not.toContain('startReactNative(');
    expect(startInScene(code)).toBe(code);
  });

  test('open the newest link although Android has ended the client, and no old one again', () => {
    const code = takeNewestLink(templateOf('android/app/src/main/java/com/helloworld/MainActivity.kt'));
    expect(code).toContain('override fun onNewIntent');
    expect(takeNewestLink(code)).toBe(code);
  });

  test('keep what a driver is filling in while he enlarges the letters, or all that Android shows', () => {
    const [{ activity }] = android.manifest.manifest.application;
    expect(activity[0].$['android:configChanges']).toMatch(/fontScale.*density/);
  });

  test("on Android keep the driver's records out of backups, draw over no other app, and report no scan to Google", () => {
    const { application, 'uses-permission': permissions } = android.manifest.manifest;
    expect(application[0].$['android:allowBackup']).toBe('false');
    expect(permissions).toContainEqual({
      $: { 'android:name': 'android.permission.SYSTEM_ALERT_WINDOW', 'tools:node': 'remove' },
    });
    const [sender] = application[0].service.flatMap((service: Record<string, object[]>) => service['meta-data']);
    expect(sender.$).toMatchObject({ 'android:name': expect.stringContaining('cct.'), 'tools:node': 'remove' });
  });

  test('ask for every permission in Chinese', () => {
    const texts = Object.entries(ios.infoPlist).filter(([name]) => name.endsWith('UsageDescription'));
    expect(texts).not.toEqual([]);
    expect(texts.filter(([, text]) => !/\p{Script=Han}/u.test(String(text)))).toEqual([]);
  });
});
