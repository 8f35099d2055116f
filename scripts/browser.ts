/** Finds the Chromium that the browser tests and the benchmark use, and installs one when the machine has none. */
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from '@playwright/test';

/** The browser as a driver's phone. */
export const phone = {
  viewport: { width: 390, height: 844 },
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
  geolocation: { longitude: 117.07, latitude: 36.66 },
  permissions: ['geolocation'],
};

const commands = ['google-chrome', 'google-chrome-stable', 'chromium', 'chromium-browser', 'chrome', 'microsoft-edge'];
const usualPlaces = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  ...['PROGRAMFILES', 'PROGRAMFILES(X86)', 'LOCALAPPDATA'].map((folder) =>
    join(process.env[folder] ?? '', 'Google/Chrome/Application/chrome.exe'),
  ),
];

const onPath = (names: readonly string[]) =>
  (process.env.PATH ?? '').split(delimiter).flatMap((folder) => names.map((name) => join(folder, name)));

const firstOf = (paths: readonly (string | undefined)[]) => paths.find((path) => path && existsSync(path));

/** The path of an installed browser; `CHROME_PATH` names another one. */
export const findBrowser = () =>
  firstOf([process.env.CHROME_PATH, ...onPath(commands), ...usualPlaces, chromium.executablePath()]);

/** The path of a browser without windows, which needs half as much of the processor. Undefined if none is installed. */
export const findHeadlessShell = () =>
  process.env.CHROME_PATH ? undefined : firstOf(onPath(['chromium-headless-shell']));

/** What a command says when it fails. */
function complaintOf(command: string, ...args: string[]) {
  const { status, stderr, error } = spawnSync(command, args, { encoding: 'utf8' });
  return status === 0 ? '' : stderr.trim() || String(error);
}

/** For how many seconds a fresh system may be busy with updates of its own. */
const LONGEST_UPDATE = 600;

function installSystemPackages() {
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo', '-n'];
  const settings = ['DEBIAN_FRONTEND=noninteractive', 'LC_ALL=C'];
  const wait = `DPkg::Lock::Timeout=${LONGEST_UPDATE}`;
  const aptGet = (...request: string[]) =>
    complaintOf('env', ...asRoot, 'env', ...settings, 'apt-get', '-o', wait, ...request);
  // `apt-get update` ignores this timeout, so it is tried again while another process holds the lock.
  const deadline = Date.now() + LONGEST_UPDATE * 1000;
  let complaint = aptGet('update');
  while (complaint.includes('Could not get lock') && Date.now() < deadline) {
    spawnSync('sleep', ['5']);
    complaint = aptGet('update');
  }
  const packages = [['chromium', 'fonts-noto-cjk'], ['chromium-headless-shell']];
  return [complaint, ...packages.map((names) => aptGet('install', '-y', ...names))];
}

/** Like `findBrowser`, but installs a browser when there is none. */
export function provideBrowser() {
  const installed = findBrowser();
  if (installed) return installed;
  console.log('No Chrome or Chromium found; installing one.');
  const complaints = installSystemPackages();
  if (!findBrowser())
    complaints.push(complaintOf(process.execPath, require.resolve('@playwright/test/cli'), 'install', 'chromium'));
  const found = findBrowser();
  if (found) return found;
  const advice = 'Please install Chrome or Chromium, or name its program in CHROME_PATH.';
  throw new Error([...complaints.filter(Boolean), advice].join('\n'));
}
