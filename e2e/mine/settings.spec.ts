import type { Page } from '@playwright/test';
import { driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { loseAnswer, loseRequest } from '../network';
import { recordShellCalls } from '../shellCalls';
import { button, dialog, goBack, heading, logIn, loginScreen, openSettings, press, row, storedToken } from '../steps';

const documents = ['退出机制公示', '计价规则协议'];
const forAll = ['关于我们', '初始化sdk推送', '法律声明', '隐私政策', '备案号鲁ICP备00000000号'];
const forUsers = ['修改密码', ...documents, ...forAll, '退出登录'];

const menus: [who: string, phone: string | undefined, rows: string[]][] = [
  ['a guest', undefined, ['退出机制公示', ...forAll]],
  ['a driver', drivers.certified, ['账号与安全', '车队长认证未认证', ...forUsers]],
  ['a leader', drivers.teamLeader, ['账号与安全', ...forUsers]],
  ['a ship owner', drivers.shipOwner, ['账号与安全', ...forUsers]],
];

for (const [who, phone, rows] of menus) {
  test(`the settings of ${who}`, async ({ page, open }) => {
    await open('/', { as: phone });
    await openSettings(page);
    await expect(page.getByRole('button')).toHaveText(['', ...rows]);
    await expect(page.getByText('版本号').locator('../..')).toHaveText(/^版本号6\.48/);
  });
}

test('the about page names both versions and the contacts that there are', async ({ page, open }) => {
  await open();
  await openSettings(page);
  await button(page, '关于我们').click();
  await expect(page.getByText('系统版本号:6.48', { exact: true })).toBeVisible();
  await expect(page.getByText('山东省济南市历下区经十路1号')).toBeVisible();
  await expect(page.getByText('微信公众号')).toHaveCount(0);
});

test('a driver applies to lead a fleet', async ({ page, open, toast }) => {
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await openSettings(page);
  await row(page, '车队长认证').click();
  await button(page, '确定').click();
  await expect(toast).toContainText('已提交审核');
  await expect(heading(page, '设置')).toBeHidden();
  await press(page, '设置');
  await expect(row(page, '车队长认证')).toHaveText('车队长认证认证中');
});

test.describe('the end of an account', () => {
  const phone = drivers.certified;
  const answerOf = (result: unknown) => ({ answer: { json: { success: true, result } }, once: true });

  async function goTo(page: Page, way: string) {
    await openSettings(page);
    for (const name of ['账号与安全', '安全中心', way]) await button(page, name).click();
    await expect(heading(page, way)).toBeVisible();
  }

  test.beforeEach(({ page }) => page.clock.install());

  test('it is closed by the tick and "仍然注销", and by nothing else', async ({ page, open, platform, toast }) => {
    const calls = recordShellCalls(page);
    await open('/', { as: phone });
    await goTo(page, '注销账号');
    await page.getByRole('link').click();
    await expect(page.locator('iframe')).toHaveAttribute('src', /cancellationAccount/);
    await goBack(page);
    await button(page, '确定').click();
    await expect(toast).toContainText('请同意《');

    await page.getByRole('checkbox').check();
    await press(page, '确定');
    await page.clock.runFor(1000);
    await page.keyboard.press('Escape');
    await page.touchscreen.tap(10, 80);
    await dialog(page).getByRole('button', { name: '暂不注销' }).click();
    await expect(dialog(page)).toBeHidden();
    expect(platform.state.requestsTo('CancellationAccount')).toEqual([]);

    platform.state.switches.add({ path: 'CancellationAccount', ...answerOf(false) });
    await press(page, '确定');
    await button(page, '仍然注销').click();
    await expect(toast).toContainText('出了一点小状况');
    expect(await storedToken(page)).not.toBeNull();

    await press(page, '确定');
    await button(page, '仍然注销').click();
    await expect(toast).toContainText('账号注销成功');
    expect(await storedToken(page)).toBeNull();
    expect(calls.map(([name]) => name)).toContain('deletePushAlias');
    expect(platform.state.requestsTo('LoginOut')).toEqual([]);
    await logIn(page, phone);
    await expect(toast).toContainText('该账号已注销');
  });

  test('it is disabled, unless the platform answers no', async ({ page, open, platform, toast }) => {
    await open('/', { as: phone });
    await goTo(page, '禁用账号');
    platform.state.switches.add({ path: 'CancellAccountStatus', ...answerOf(false) });
    await button(page, '禁用账号').click();
    await expect(toast).toContainText('出了一点小状况');
    await press(page, '禁用账号');
    await expect(toast).toContainText('账号禁用成功');
    await expect(loginScreen(page)).toBeVisible();
    expect(driverOf(platform, phone).ending).toBe('disabled');
  });

  test('without an answer the platform is asked whether it still stands', async ({ page, open, toast }) => {
    const calls = recordShellCalls(page);
    await open('/', { as: phone });
    await goTo(page, '禁用账号');
    await loseRequest(page, 'CancellAccountStatus');
    await button(page, '禁用账号').click();
    await expect(toast).toContainText('尚未提交成功');
    await loseAnswer(page, 'CancellAccountStatus');
    await press(page, '禁用账号');
    await expect(loginScreen(page)).toBeVisible();
    await expect.poll(() => calls.map(([name]) => name)).toContain('deletePushAlias');
  });

  test('a newcomer cannot disable it, and the operator may rule out closing', async ({
    page,
    open,
    platform,
    toast,
  }) => {
    platform.state.settings.business.CancellationUser = '0';
    await open('/', { as: drivers.newcomer });
    await goTo(page, '禁用账号');
    await expect(page.getByText(/注销/)).toHaveCount(0);
    await button(page, '禁用账号').click();
    await expect(toast).toContainText('未认证账号，不能禁用');
    expect(platform.state.requestsTo('CancellAccountStatus')).toEqual([]);
  });
});
