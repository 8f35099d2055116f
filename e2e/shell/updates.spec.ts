import type { Page } from '@playwright/test';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { button, isFirstInTurn, mineTab } from '../steps';

const notice = (page: Page) => page.getByRole('dialog', { name: '发现新版本' });
const progress = (page: Page) => page.getByRole('progressbar', { name: '版本正在更新中' });

async function returnToForeground(page: Page) {
  const checked = page.waitForResponse(/GetVersion|lookup/);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await (await checked).finished();
}

for (const kind of ['app', 'script'] as const) {
  test(`a forced ${kind} that was altered on its way is refused; the next try succeeds`, async ({
    page,
    open,
    platform,
    toast,
  }) => {
    const { updates } = platform.state.settings;
    Object.assign(updates, { [kind]: 'forced', download: 'altered' });
    await open();
    await expect(notice(page).getByRole('button')).toHaveText(['立即更新']);
    await page.keyboard.press('Escape');
    await button(page, '立即更新').click();
    await expect(toast).toContainText('更新失败');

    updates.download = 'whole';
    const restarted = page.waitForEvent('load');
    await button(page, '立即更新').click();
    await restarted;
    await mineTab(page).click();
    await button(page, kind === 'script' ? '检查更新 6.48.10.100(v7)' : '检查更新 6.48.10.100').click();
    await expect(toast).toContainText('当前已是最新版本');
    await expect(notice(page)).toBeHidden();
  });
}

test('a download that stands still is given up', async ({ page, open, platform, toast }) => {
  Object.assign(platform.state.settings.updates, { app: 'forced', download: 'stalls' });
  await page.clock.install();
  await open();
  await button(page, '立即更新').click();
  await expect(progress(page)).toHaveText('50%');
  await expect(notice(page).getByRole('button')).toHaveCount(0);
  await page.clock.fastForward(30_000);
  await expect(toast).toContainText('更新失败');
  await expect(button(page, '立即更新')).toBeVisible();
});

test('a pushed version can be put off for the run, until the driver asks himself', async ({
  page,
  open,
  platform,
  toast,
}) => {
  await isFirstInTurn(page);
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  platform.state.settings.updates.app = 'optional';
  platform.hub.push(drivers.certified, { method: 'System.Version.Push' });
  await button(page, '残忍拒绝').click();
  await returnToForeground(page);

  // Not `once`: on a busy machine the start's own request may come only now, and would take this answer.
  const mend = platform.state.switches.add({ path: 'GetVersion', answer: 'html' });
  await mineTab(page).click();
  const check = page.getByRole('button', { name: '检查更新' });
  await check.click();
  await expect(toast).toContainText('暂未获取到版本信息');
  mend();
  await expect(notice(page)).toBeHidden();
  // The row ignores a second press for a while. This one is held down until that time is over.
  await check.click({ delay: 1600 });
  await expect(notice(page)).toBeVisible();
});

test('a forced package that is withdrawn lets the driver go on', async ({ page, open, platform }) => {
  platform.state.settings.updates.app = 'forced';
  await open();
  await expect(notice(page)).toBeVisible();
  platform.state.settings.updates.app = 'none';
  await returnToForeground(page);
  await expect(notice(page)).toBeHidden();
});

test.describe('on an iPhone', () => {
  test.use({ userAgent: 'Mozilla/5.0 (iPhone)' });

  test('a newer version leads to the store, once', async ({ page, context, open, platform }) => {
    await context.route('https://store.example.com/**', (route) => route.fulfill({ body: '' }));
    platform.state.settings.updates.app = 'optional';
    await open();
    const store = context.waitForEvent('page');
    await button(page, '立即更新').click();
    await expect(await store).toHaveURL('https://store.example.com/app/orvik');
    await returnToForeground(page);
    await mineTab(page).click();
    await expect(notice(page)).toBeHidden();
  });
});
