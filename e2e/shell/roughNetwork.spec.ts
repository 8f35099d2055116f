import type { Page, Request } from '@playwright/test';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { button, expectLoggedIn, isFirstInTurn, loginScreen, logOut, mineTab, storedToken } from '../steps';

const phone = drivers.certified;
const row = (page: Page, name: RegExp) => page.getByRole('button', { name });
const success = (result: unknown) => ({ json: { success: true, result } });

const underWay = new Set<Request>();

test.beforeEach(({ page }) => {
  underWay.clear();
  page.on('request', (request) => underWay.add(request));
  page.on('requestfinished', (request) => underWay.delete(request));
  page.on('requestfailed', (request) => underWay.delete(request));
  return page.clock.install();
});

/**
 * Skips the client's pauses until the condition holds. It waits while a request is under way, which would time out by a
 * jump of the clock.
 */
async function skipPausesUntil(page: Page, holds: () => boolean | Promise<boolean>) {
  const step = async () => {
    if (await holds()) return true;
    if (underWay.size === 0) await page.clock.fastForward(10_000);
    return false;
  };
  await expect.poll(step, { intervals: [100], timeout: 20_000 }).toBe(true);
}

test('a start during an outage is caught up with, without a message for each try', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const { state, hub } = platform;
  state.settings.driver.IsOpenAdvertise = 'True';
  const endOutage = state.switches.add({ path: '/api/', answer: 500 });
  await open('/', { as: drivers.onTheRoad });
  await mineTab(page).click();
  const tries = () => state.requestsTo('GetUserInfo').length;
  await skipPausesUntil(page, () => tries() > 0 && underWay.size === 0);
  // He has read that the start has failed.
  await page.clock.fastForward(1000);
  await page.getByText(drivers.onTheRoad).click();
  const enough = tries() + 3;
  await skipPausesUntil(page, () => tries() >= enough && underWay.size === 0);
  expect(await toast.count()).toBe(0);

  endOutage();
  const paths = new Set(state.requestsTo('/api/services/').map(({ path }) => path));
  // The client loads its texts only at its start.
  paths.delete('/api/services/Auth/ls/get');
  const lacking = () => [...paths].filter((path) => !state.requestsTo(path).some(({ status }) => status === 200));
  await skipPausesUntil(page, () => lacking().length === 0);
  await hub.connected(drivers.onTheRoad);
  await expect(row(page, /挂车认证/)).toContainText('已认证');
  await expect(page.getByRole('tab', { name: '商城' })).toBeVisible();
  await expect(button(page, '广告').first()).toBeVisible();
  await expect.poll(() => state.requestsTo('GetEnterPriseReporting')).toHaveLength(1);
});

test('what needs only the token does not wait for the user record, which a press on a tab asks for again', async ({
  page,
  open,
  platform,
}) => {
  const { state } = platform;
  const endOutage = state.switches.add({ path: 'GetUserInfo', answer: 500 });
  await open('/', { as: phone });
  for (const path of ['GetProcessSetting', 'GetNoReadNumber', 'GetView']) {
    await expect.poll(() => state.requestsTo(path).length, { message: path }).toBe(1);
  }
  // After so many tries the client makes long pauses.
  await skipPausesUntil(page, () => state.requestsTo('GetUserInfo').length >= 6);
  endOutage();
  await mineTab(page).click();
  await expect(row(page, /司机认证/)).toContainText('已认证');
});

test('a driver whose record does not come is logged in all the same, and can log out', async ({
  page,
  open,
  platform,
}) => {
  platform.state.switches.add({ path: 'GetUserInfo', answer: 500 });
  await open('/', { as: phone });
  await expectLoggedIn(page, phone);
  await logOut(page);
});

test('a contract to sign again is asked for without the user record', async ({ page, open, platform }) => {
  platform.state.switches.add({ path: 'GetUserInfo', answer: 500 });
  await open('/', { as: phone, stored: { [phone]: 'YD1' } });
  await expect(page.getByRole('dialog')).toContainText('签');
});

for (const [name, wait] of [
  ['at once', 0],
  ['while the first answer is on its way', 1500],
] as const) {
  test(`of two changes of the settings the second one holds when it is pushed ${name}`, async ({
    page,
    open,
    platform,
  }) => {
    const { state, hub } = platform;
    await isFirstInTurn(page);
    await open('/', { as: phone });
    await mineTab(page).click();
    await expect(row(page, /挂车认证/)).toBeVisible();
    await hub.connected(phone);
    await page.clock.fastForward(1000);

    const path = 'GetAllSettingByTop';
    state.switches.add({ path, wait, once: true, answer: success([{ key: 'GuaCheAuthIsOpen', value: '1' }]) });
    const asked = page.waitForRequest(new RegExp(path));
    hub.push(phone, { method: 'System.ClientConfig.Modify' });
    await asked;
    await expect.poll(() => state.switches.all, { intervals: [10] }).toEqual([]);
    if (wait) await page.clock.fastForward(500);
    state.switches.add({ path, answer: success([{ key: 'GuaCheAuthIsOpen', value: '0' }]) });
    hub.push(phone, { method: 'System.ClientConfig.Modify' });
    await expect.poll(() => state.requestsTo(path).filter(({ status }) => status)).toHaveLength(3);
    await expect(row(page, /挂车认证/)).toBeHidden();
  });
}

test('the hub comes back after the platform has closed it, and notices a token that has run out', async ({
  page,
  open,
  platform,
}) => {
  const { state, hub } = platform;
  await open('/', { as: phone });
  await hub.connected(phone);
  hub.dismiss(phone);
  await skipPausesUntil(page, () => hub.isConnected(phone));

  state.closeSessionsOf(phone);
  hub.dismiss(phone);
  await skipPausesUntil(page, () => loginScreen(page).isVisible());
  expect(await storedToken(page)).toBeNull();
});

test('a null in a list takes nothing along', async ({ page, open, platform }) => {
  const { state } = platform;
  const cars = [null, ...(state.driverWithPhone(phone)?.cars ?? [])];
  const banner = { advertisementNode: 'myPage', imgList: [null, { imgId: 'pic-advert-my' }] };
  state.settings.driver.IsOpenAdvertise = 'True';
  state.switches.add({ path: 'GetCurrentCar', answer: success(cars) });
  state.switches.add({ path: 'GetAdverMentInfoByType', answer: success([banner]) });
  await open('/', { as: phone });
  await mineTab(page).click();
  await expect(row(page, /车辆认证/)).toContainText('已认证');
  await expect(row(page, /广告/)).toHaveCount(1);
});
