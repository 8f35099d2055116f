import { defineConfig } from '@playwright/test';
import { cameraArguments } from './e2e/camera';
import { findBrowser, findHeadlessShell, phone } from './scripts/browser';
import { workers } from './scripts/workers';

// Some tests reckon with today, which must be the phone's.
process.env.TZ = phone.timezoneId;

/** What a browser without windows lacks: a film for its camera, and a position that can be refused. */
const needWholeBrowser = ['widgets/camera.spec.ts', 'node/transport.spec.ts'];
/** A test's page is gone before optimised code would pay. Playwright asks where each request comes from. */
const scriptFlags = '--js-flags=--no-opt --no-maglev --no-enable-lazy-source-positions';
const withBrowser = (executablePath = findBrowser()) => ({
  launchOptions: { executablePath, args: [scriptFlags, ...cameraArguments] },
});

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/prepare.ts',
  fullyParallel: true,
  // Five of eight cores: a worker keeps its browser and the platform busy, too.
  workers: workers(0.65, 0.6),
  forbidOnly: Boolean(process.env.CI),
  // A machine that stalls must not cost a whole run. The report names every test that needed its second try.
  retries: 1,
  reporter: 'list',
  // The longest tests go through a whole form, and take three times as long on a busy machine.
  timeout: 90_000,
  expect: { timeout: 10_000 },
  // The weighing takes minutes in one worker, so it begins first.
  projects: [
    { name: 'weight', testMatch: 'weight.spec.ts', use: withBrowser(findHeadlessShell()) },
    { name: 'phone', testMatch: needWholeBrowser, use: withBrowser() },
    { name: 'roads', testIgnore: ['weight.spec.ts', ...needWholeBrowser], use: withBrowser(findHeadlessShell()) },
  ],
  use: { ...phone, screenshot: 'only-on-failure' },
});
