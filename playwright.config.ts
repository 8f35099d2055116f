import { defineConfig } from '@playwright/test';
import { cameraArguments } from './e2e/camera';
import { findBrowser, phone } from './scripts/browser';

// The stand-in platform runs in the workers, and its today must be the phone's.
process.env.TZ = phone.timezoneId;

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/prepare.ts',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // A machine that stalls must not cost a whole run. The report names every test that needed its second try.
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  expect: { timeout: 10_000 },
  // The weighing takes minutes in one worker, so it begins first.
  projects: [
    { name: 'weight', testMatch: 'weight.spec.ts' },
    { name: 'roads', testIgnore: 'weight.spec.ts' },
  ],
  use: {
    ...phone,
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: findBrowser(), args: cameraArguments },
  },
});
