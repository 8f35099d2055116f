const { relative, resolve } = require('node:path');

const setting = (name) => process.env[`EXPO_PUBLIC_${name}`] ?? '';

/** Of an error with this name Expo prints the message alone, without a stack. */
const refusal = (message) => Object.assign(new Error(message), { name: 'ConfigError' });

/**
 * Every build comes through here, the browser's too. Without the first six nobody could log in to it, or reset a
 * password. The others may be missing, but written otherwise they would hide updates, pages and texts from drivers.
 */
function checkRelease() {
  const cipherKey = [1, 2, 3, 4].map((piece) => setting(`CIPHER_KEY_${piece}`)).join('');
  const needs = {
    'APP_API (an https address)': /^https:\/\/\w/.test(setting('APP_API')),
    CLIENT_KEY: setting('CLIENT_KEY'),
    'CIPHER_KEY_1 to _4 (32 characters in all)': cipherKey.length === 32,
    'CIPHER_IV (16 characters)': setting('CIPHER_IV').length === 16,
    'SMS_MARKER (6 characters)': setting('SMS_MARKER').length === 6,
    'PAY_SMS_MARKER (6 characters)': setting('PAY_SMS_MARKER').length === 6,
    'WEB_API (an https address, or nothing)': /^(https:\/\/\w|$)/.test(setting('WEB_API')),
    'UPDATE_API (an https address, or nothing)': /^(https:\/\/\w|$)/.test(setting('UPDATE_API')),
    'THEME_COLOR (such as #0A7D32, or nothing)': /^(#[\da-f]{6})?$/i.test(setting('THEME_COLOR')),
  };
  const missing = Object.keys(needs).filter((name) => !needs[name]);
  if (missing.length === 0) return;
  const names = missing.map((name) => `EXPO_PUBLIC_${name}`).join(', ');
  throw refusal(`A release needs ${names}. For a build that is not shipped, set TRIAL_BUILD=1.`);
}

/** Android installs only a higher number over a lower one: build 100 of 6.48.10 is 64810100. */
function versionCode({ version, ios }) {
  if (!/^\d\d?\.\d\d?\.\d\d?$/.test(version) || !/^\d{1,3}$/.test(ios.buildNumber)) {
    throw refusal(
      'In app.json, version must be three numbers below 100, such as 6.48.10, and buildNumber one below 1000.',
    );
  }
  const [major, minor, patch] = version.split('.').map(Number);
  return ((major * 100 + minor) * 100 + patch) * 1000 + Number(ios.buildNumber);
}

/** A phone takes script bundles only over https, and only those that are signed for its build's certificate. */
function scriptUpdates() {
  const { SCRIPT_UPDATE_URL: url, SCRIPT_CERTIFICATE: certificate } = process.env;
  if (!url) return { enabled: false };
  if (!url.startsWith('https://') || !certificate || setting('IS_UPDATE') !== '1') {
    const needs = 'an https address, SCRIPT_CERTIFICATE the file of a certificate, and EXPO_PUBLIC_IS_UPDATE 1';
    throw refusal(`For newer scripts, SCRIPT_UPDATE_URL must be ${needs}.`);
  }
  return {
    url,
    checkAutomatically: 'NEVER',
    // Expo takes every path as one inside the project.
    codeSigningCertificate: relative(__dirname, resolve(__dirname, certificate)),
    codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
  };
}

module.exports = ({ config }) => {
  if (process.env.TRIAL_BUILD !== '1') checkRelease();
  return {
    ...config,
    android: { ...config.android, versionCode: versionCode(config) },
    // Two packages may differ in their build alone. The older one must not take the newer one's script.
    runtimeVersion: `${config.version}.${config.ios.buildNumber}`,
    updates: scriptUpdates(),
  };
};
