import type { Page } from '@playwright/test';
import { StorageKeys } from '@/model/StorageKeys';
import { appProfile } from '@/utils/appProfile';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { watchLine } from '../quiet';
import { mineTab, press } from '../steps';

/** As in a release whose operator has a key for the crash reporter. */
const withReporterKey = (page: Page) =>
  page.route('**/index-*.js', async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replace("bugsnagKey:''", `bugsnagKey:'${'1'.repeat(32)}'`);
    await route.fulfill({ response, body });
  });

test('what nobody has caught is reported once the driver has agreed, without token, phone number and query', async ({
  page,
  open,
  uncaught,
}) => {
  const reports: (string | null)[] = [];
  await page.route('https://notify.bugsnag.com/**', async (route) => {
    reports.push(route.request().postData());
    await route.fulfill();
  });
  await withReporterKey(page);
  await page.addInitScript(() => {
    const create = URL.createObjectURL;
    URL.createObjectURL = (blob) => Object.assign(globalThis, { codeAddress: create(blob) }).codeAddress;
  });
  const quiet = watchLine(page);
  const stored = { [StorageKeys.storeKey + appProfile.clientKey]: '6.0.0' };
  await open('/?Id=secret', { as: drivers.certified, stored });
  const token = await page.evaluate<string>("localStorage.getItem('Admin-Token')");
  const secrets = `${token} ${drivers.certified} /GetFile?Id=secret`;

  await page.evaluate(`void setTimeout(() => { throw Error('Thrown: ${secrets}'); })`);
  await quiet();
  expect(reports).toEqual([]);
  await press(page, '同意');
  await expect.poll(() => reports).toEqual([expect.stringContaining('Thrown: *** *** /GetFile"')]);

  // In this form Safari names a place in code that was loaded after the start.
  const stack = "'open@' + codeAddress + ':1:62'";
  await page.evaluate(`void Promise.reject(Object.assign(Error('Rejected: ${secrets}'), { stack: ${stack} }))`);
  await expect.poll(() => reports).toHaveLength(2);
  expect(reports[1]).toMatch(/"file":"[^"]+\/_expo\/static\/js\/web\/\w+-[0-9a-f]{16}\.js"/);
  expect(reports.join()).not.toMatch(new RegExp(`${token}|${drivers.certified}|secret`));
  expect(uncaught.splice(0)).toHaveLength(2);
});

test('a reporter whose file has come by half holds up nobody', async ({ page, open, uncaught }) => {
  await withReporterKey(page);
  await page.route('**/browser-*.js', async (route) => {
    const response = await route.fetch();
    const code = await response.text();
    await route.fulfill({ response, body: code.slice(0, code.length / 2) });
  });
  await open('/', { as: drivers.certified });
  await page.evaluate(`void setTimeout(() => { throw Error('Thrown'); })`);
  await expect.poll(() => uncaught.length).toBe(2);
  await mineTab(page).click();
  await expect(page.getByRole('button', { name: '设置' })).toBeVisible();
  uncaught.splice(0);
});
