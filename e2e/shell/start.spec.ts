import type { Locator, Page } from '@playwright/test';
import type { Switch } from '../../server';
import { driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { holdBack, recordQueries } from '../network';
import { recordShellCalls } from '../shellCalls';
import { field, goToLogin, logIn, tab } from '../steps';

const loginButton = (page: Page) => page.getByRole('button', { name: '登录', exact: true });
const expectTabs = (page: Page, titles: string[]) => expect(page.getByTestId(/^testID_Tabbar/)).toHaveText(titles);

test('a first start asks for consent once and lets a guest look around, but not into the tabs of drivers', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByRole('button', { name: '同意', exact: true }).click();
  await expectTabs(page, ['接单', '任务', '账单', '我的']);
  await expect(tab(page, '接单')).toHaveAttribute('aria-selected', 'true');

  await page.reload();
  await tab(page, '任务').click();
  await expect(page.getByPlaceholder('请输入密码')).toBeVisible();
  await expect(page.getByRole('button', { name: '同意', exact: true })).toBeHidden();
});

test('the back key leaves the login screen that a tab has opened, then warns before leaving', async ({
  page,
  open,
  toast,
}) => {
  await open();
  await tab(page, '账单').click();
  await expect(loginButton(page)).toBeVisible();
  await page.goBack();
  await expect(tab(page, '接单')).toHaveAttribute('aria-selected', 'true');
  await page.keyboard.press('Escape');
  await expect(toast).toHaveText('再按一次退出应用');
});

test('a driver who stayed logged in finds five tabs, his badges and the hub', async ({ page, open, platform }) => {
  const [, secondTruck] = platform.state.driverWithPhone(drivers.certified)?.cars ?? [];
  Object.assign(secondTruck ?? {}, { auditState: 'auditing', drivinglicenseEndTime: '2020-01-31 00:00:00' });
  await open('/', { as: drivers.certified });
  await expectTabs(page, ['商城', '接单', '任务', '账单', '我的']);
  await expect(page.getByText('委托').locator('..')).toHaveText(/委托\s*1$/);
  await platform.hub.connected(drivers.certified);
  await tab(page, '我的').click();
  await expect(page.getByRole('button', { name: /司机认证/ })).toContainText('已认证');
  await expect(page.getByRole('button', { name: /车辆认证/ })).toHaveText(/证件已过期\s*认证中/);
  await expect(page.getByRole('button', { name: /支付密码/ })).toBeVisible();
});

test.describe('on an iPhone', () => {
  test.use({ userAgent: 'Mozilla/5.0 (iPhone)' });

  test('the page is not enlarged for an input', async ({ page, open }) => {
    await open();
    await expect(page.locator('[name=viewport]')).toHaveAttribute('content', /maximum-scale=1/);
  });

  test('the code from a message is offered for itself, and not as the new payment password', async ({ page, open }) => {
    await open('/', { as: drivers.certified });
    await navigate(page, 'push', 'FindPayPwd');
    await expect(field(page, '验证码')).toHaveAttribute('autocomplete', 'one-time-code');
    await expect(field(page, '新支付密码')).toHaveAttribute('autocomplete', 'off');
  });
});

test('a browser of early 2021 is brought what it lacks', async ({ page, open }) => {
  await page.addInitScript(() => {
    Reflect.deleteProperty(Object, 'hasOwn');
    for (const name of ['at', 'findLast', 'findLastIndex', 'toReversed']) Reflect.deleteProperty(Array.prototype, name);
  });
  await open('/', { as: drivers.certified });
  await expect(page.getByTestId('offers').getByRole('listitem')).not.toHaveCount(0);
});

test('a start whose script the line loses can be tried again', async ({ page, open }) => {
  await page.route('**/index-*.js', (route) => route.abort(), { times: 1 });
  await open();
  await page.getByRole('button', { name: '点击重试' }).click();
  await expectTabs(page, ['接单', '任务', '账单', '我的']);
});

test('the first list is asked for behind the splash, once, and ahead of what can wait', async ({ page, open }) => {
  const lists = recordQueries(page, 'GetListOfDriver');
  const fields = recordQueries(page, 'GetSettingFields');
  const offers = () => lists.filter((query) => query['Condition.ConsignmentStatus'] === 'waitAccept');
  const release = await holdBack(page, 'GetDriverSetting');
  await open('/', { as: drivers.certified });
  await expect.poll(offers).toHaveLength(1);
  expect(fields).toEqual([]);

  release();
  await expect(page.getByTestId('offers').getByRole('listitem')).not.toHaveCount(0);
  await expect.poll(() => fields).toHaveLength(1);
  expect(offers()).toHaveLength(1);
});

test('a tab that the driver loses while it is selected gives way to the receipt tab', async ({
  page,
  open,
  platform,
}) => {
  let joinFleet = () => {};
  const joined = new Promise<void>((resolve) => {
    joinFleet = resolve;
  });
  platform.state.switches.add({ path: 'IsApplyTeamDriver', answer: { json: { success: true, result: true } } });
  await page.route('**/IsApplyTeamDriver', (route) => joined.then(() => route.continue()));
  await open('/', { as: drivers.certified });
  await tab(page, '账单').click();
  await expect(tab(page, '账单')).toHaveAttribute('aria-selected', 'true');
  joinFleet();
  await expectTabs(page, ['商城', '接单', '任务', '我的']);
  await expect(tab(page, '接单')).toHaveAttribute('aria-selected', 'true');
});

test('a waybill under way opens its page and its next node, with the task tab below', async ({
  page,
  open,
  loading,
}) => {
  await open('/', { as: drivers.onTheRoad });
  await expect(page.getByRole('dialog')).toContainText('上传到站现场图片');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: '返回' }).click();
  await expect(tab(page, '任务')).toHaveAttribute('aria-selected', 'true');
  await expect(loading).toBeHidden();
});

test('the way of a waybill is recorded also when its driver logs in from a tab', async ({ page, open }) => {
  const calls = recordShellCalls(page);
  await open();
  await goToLogin(page);
  await logIn(page, drivers.onTheRoad);
  await expect.poll(() => calls.map(([name]) => name)).toContain('startTrajectory');
  await expect(tab(page, '接单')).toHaveAttribute('aria-selected', 'true');
});

for (const [when, wait] of [
  ['before', 'ls/get'],
  ['after', 'GetUserInfo'],
] as const) {
  test(`a fleet's leader who is known ${when} the tabs stand starts with his bills`, async ({
    page,
    open,
    platform,
  }) => {
    platform.state.switches.add({ path: wait, wait: 1000 });
    await open('/', { as: drivers.teamLeader });
    await expect(tab(page, '账单')).toHaveAttribute('aria-selected', 'true');
  });
}

test("a driver who becomes a fleet's leader stays where he is", async ({ page, open, platform }) => {
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  driverOf(platform, drivers.certified).user.isDriverTeam = true;
  platform.hub.push(drivers.certified, { method: 'Auth.UpdateDriverTeamStatus' });
  await expect.poll(() => page.evaluate(() => localStorage.getItem('user_info'))).toContain('"isDriverTeam":true');
  await expect(tab(page, '接单')).toHaveAttribute('aria-selected', 'true');
});

test('a driver who starts without network is still himself, and gets all that he missed when it is back', async ({
  page,
  context,
  open,
  platform,
}) => {
  const phone = drivers.onTheRoad;
  const yesterday = { ...platform.state.driverWithPhone(phone)?.user, timestamp: Date.now() - 86_400_000 };
  await page.route('**/api/**', (route) => route.abort());
  await page.clock.install();
  await open('/', { as: phone, stored: { user_info: JSON.stringify(yesterday) } });
  await tab(page, '我的').click();
  await expect(page.getByText(phone)).toBeVisible();

  await context.setOffline(true);
  await page.clock.runFor(8000);
  await page.unrouteAll();
  await context.setOffline(false);
  await expect.poll(() => platform.state.requestsTo('GetEnterPriseReporting')).not.toEqual([]);
  await page.clock.runFor(11_000);
  await expect(page.getByRole('button', { name: /挂车认证/ })).toContainText('已认证');
  await expect(tab(page, '商城')).toBeVisible();
  await platform.hub.connected(phone);
});

test('a tab that is first opened without a network has its icon, and its buttons get theirs when it is back', async ({
  page,
  context,
  open,
}) => {
  await open('/', { as: drivers.certified });
  const fetched = () => page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
  for (const part of ['MineScreen-', 'mine_on', 'left.png'])
    await expect.poll(fetched).toContainEqual(expect.stringContaining(part));
  await context.setOffline(true);
  await tab(page, '我的').click();
  const widthIn = (part: Locator) => part.locator('img').evaluate((image: HTMLImageElement) => image.naturalWidth);
  await expect.poll(() => widthIn(tab(page, '我的'))).toBeGreaterThan(0);
  const settings = page.getByRole('button', { name: '设置' });
  await expect(settings.locator('img')).toBeHidden();
  await settings.click();
  const back = page.getByRole('button', { name: '返回' });
  await expect.poll(() => widthIn(back)).toBeGreaterThan(0);
  await back.click();
  await context.setOffline(false);
  await expect.poll(() => widthIn(settings)).toBeGreaterThan(0);
});

test('the hub connects although its code did not come at first', async ({ page, open, platform }) => {
  await page.route('**/_expo/**', async (route) => {
    const response = await route.fetch();
    const isHub = (await response.text()).includes('negotiateVersion');
    await (isHub ? route.abort() : route.fulfill({ response }));
  });
  await Promise.all([page.waitForEvent('requestfailed'), open('/', { as: drivers.certified })]);
  await tab(page, '我的').click();
  await expect(page.getByText(drivers.certified)).toBeVisible();
  await page.unrouteAll({ behavior: 'wait' });
  await platform.hub.connected(drivers.certified);
});

test('a screen that fails takes nothing else along, and leads back home', async ({ page, open, platform }) => {
  const user = { ...platform.state.driverWithPhone(drivers.certified)?.user, accountName: { no: 'text' } };
  platform.state.switches.add({ path: 'GetUserInfo', answer: { json: { success: true, result: user } } });
  await open('/', { as: drivers.certified });
  await tab(page, '我的').click();
  await expect(page.getByText('哎，系统开了个小差~')).toBeVisible();
  await expect(tab(page, '接单')).toBeVisible();
  await page.getByRole('button', { name: '回到首页' }).click();
  await expect(tab(page, '委托')).toBeVisible();
});

test('a running waybill that cannot be drawn lets the driver go home', async ({ page, open, platform }) => {
  for (const waybill of platform.state.waybills) Object.assign(waybill, { goodsName: { no: 'text' } });
  await open('/', { as: drivers.onTheRoad });
  await page.getByRole('button', { name: '关闭' }).click();
  await page.getByRole('button', { name: '回到首页' }).click();
  await expect(tab(page, '任务')).toBeVisible();
  // A second home screen would open the waybill again.
  await expect(page.getByRole('tab', { name: '任务', includeHidden: true })).toHaveCount(1);
});

test('a token that the platform refuses leads to the login screen, once', async ({ page, open }) => {
  await open('/', { stored: { 'Admin-Token': 'stale' } });
  await page.getByText('跳过').click();
  await tab(page, '我的').click();
  await expect(page.getByRole('button', { name: /请登录\/注册/ })).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('Admin-Token'))).toBeNull();
});

test('a chosen language holds from the next start on; what it lacks stays Chinese', async ({ page, open }) => {
  await open();
  await tab(page, '我的').click();
  await page.getByRole('button', { name: /语言/ }).click();
  await page.getByRole('button', { name: '英文' }).click();
  await expectTabs(page, ['Orders', 'Tasks', 'Bills', 'Me']);
  await expect(tab(page, '委托')).toBeVisible();
  await tab(page, 'Tasks').click();
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();
});

const odd = { items: [null, { key: 7 }], formatList: [null], SysConfigObj: { apiServiceURL: 1 }, reg: 'x', app: 0 };

const badStarts: Record<string, Switch['answer']> = {
  'a web page in place of each answer': 'html',
  'empty bodies': 'empty',
  'odd fields': { json: { success: true, result: odd, values: { appDriverHint: 1 }, languages: 'none' } },
};

for (const [name, answer] of Object.entries(badStarts)) {
  test(`the start ends on a usable screen after ${name}, and with unreadable storage`, async ({
    page,
    open,
    platform,
    loading,
  }) => {
    platform.state.switches.add({ path: '/api/', answer });
    await open('/', { as: drivers.certified, stored: { language: '{', user_info: '[1', all_areas: '"' } });
    await tab(page, '我的').click();
    await expect(page.getByRole('button', { name: /司机认证/ })).toBeVisible();
    await expect(loading).toBeHidden();
  });
}

test('the start ends on a usable screen when the platform never answers', async ({ page, open, platform }) => {
  platform.state.switches.add({ path: '/api/', answer: 'nothing' });
  await page.clock.install();
  await open();
  await expect.poll(() => platform.state.requestsTo('ls/get').length).toBe(1);
  await page.clock.fastForward(10_000);
  await expect(tab(page, '接单')).toBeVisible();
});

test('a page whose code the network did not bring can be loaded again', async ({ page, open }) => {
  await page.route('**/MineScreen-*.js', (route) => route.abort());
  await open();
  await tab(page, '我的').click();
  await expect(page.getByText('网络连接失败')).toBeVisible();
  await page.unrouteAll();
  await page.getByRole('button', { name: '重试' }).click();
  await expect(page.getByRole('button', { name: /司机认证/ })).toBeVisible();
});

test.describe('the launch advert', () => {
  test.beforeEach(({ platform }) => {
    platform.state.settings.driver.IsOpenAdvertise = 'True';
  });

  test('counts down and makes way, but never comes before the driver has agreed to the privacy notice', async ({
    page,
  }) => {
    await page.goto('/');
    const first = page.getByRole('button', { name: /跳过|^同意$/ });
    await first.waitFor();
    expect(await first.textContent()).toBe('同意');
    await first.click();
    await page.reload();
    await expect(page.getByRole('button', { name: /\ds\s*跳过/ })).toBeVisible();
    await expect(tab(page, '接单')).toBeVisible();
  });

  test('opens its page, from which back leads to the main screen', async ({ page, open }) => {
    await open();
    await page.getByRole('button', { name: '广告' }).click();
    await page.getByRole('button', { name: '返回' }).click();
    await expect(tab(page, '接单')).toBeVisible();
  });

  test('is left out when its code does not come', async ({ page, open }) => {
    await page.route('**/AD-*.js', (route) => route.abort());
    await open();
    await expect(tab(page, '接单')).toBeVisible();
  });

  test('has a banner on the My tab whose pictures go round and round', async ({ page, open, platform }) => {
    const imgList = ['pic-advert-my', 'pic-loading', 'pic-unloading'].map((imgId) => ({ imgId }));
    const json = { success: true, result: [{ advertisementNode: 'myPage', imgList }] };
    platform.state.switches.add({ path: 'GetAdverMentInfoByType', answer: { json } });
    await page.clock.install();
    await open();
    await tab(page, '我的').click();
    const slide = page.getByRole('button', { name: '广告' });
    for (const { imgId } of [...imgList, ...imgList]) {
      await expect(slide.locator(`img[src$="${imgId}"]`)).toBeAttached();
      await expect(slide).toBeInViewport({ ratio: 0.99 });
      await page.clock.fastForward(5000);
    }
  });

  test('has a banner whose foreign page can open neither prompts nor windows', async ({ page, open, platform }) => {
    const imgPaht = `${platform.url.replace('localhost', '127.0.0.1')}/Html/messages`;
    const result = [{ advertisementNode: 'myPage', imgList: [{ imgId: 'pic-advert-my', imgPaht }] }];
    platform.state.switches.add({ path: 'GetAdverMentInfoByType', answer: { json: { success: true, result } } });
    page.on('dialog', (dialog) => dialog.accept('secret'));
    await open();
    await tab(page, '我的').click();
    await page.getByRole('button', { name: '广告' }).click();
    const inPage = page.frameLocator('iframe').getByText('关闭页面');
    expect(await inPage.evaluate(() => [prompt('密码'), window.open() !== null])).toEqual([null, false]);
  });

  test('never takes the driver away from a page when it comes late', async ({ page, open, platform }) => {
    platform.state.switches.add({ path: 'GetAdverMentInfoByType', wait: 5000 });
    const late = page.waitForResponse(/GetAdverMentInfoByType/);
    await open();
    await tab(page, '任务').click();
    await page.getByPlaceholder('请输入密码').fill('half');
    await (await late).finished();
    await page.getByPlaceholder('请输入密码').press('End');
    await page.keyboard.type('way');
    await expect(page.getByPlaceholder('请输入密码')).toHaveValue('halfway');
  });
});
