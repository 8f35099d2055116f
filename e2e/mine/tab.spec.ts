import type { Page } from '@playwright/test';
import { driverOf, drivers } from '../client';
import { dragFinger } from '../finger';
import { expect, test } from '../fixtures';
import { bodiesOf, loseAnswer } from '../network';
import { button, dialog, heading, loginScreen, lookAway, mineTab, press } from '../steps';

const rows = (page: Page) => page.getByTestId('mineRows').getByRole('button');
const card = (page: Page) => page.getByTestId('walletCard');

/** Shows as the page's title which address the client hands to another app. */
const showOpenedAsTitle = (page: Page) =>
  page.evaluate(() => {
    window.open = (address) => {
      document.title = String(address);
      return null;
    };
  });

const ends = [/^检查更新6\.48/, '语言中文'];
const certified = ['司机认证已认证', '车辆认证已认证', '挂车认证已认证', '支付密码', ...ends];

const visitors = {
  'a guest': {
    head: '请登录/注册登录享受更多功能',
    card: '绑定银行卡绑卡',
    rows: ['司机认证未认证', '车辆认证未认证', '船东认证未认证', '船舶认证未认证', ...ends],
  },
  'a newcomer': {
    as: drivers.newcomer,
    head: '接单中未认证13800000005山东鲁运物流有限公司',
    card: /^未开户开户\(\*本项资金收付服务由.+提供\)$/,
    rows: [...['司机', '车辆', '挂车', '船东', '船舶'].map((kind) => `${kind}认证未认证`), '支付密码', ...ends, '车队'],
  },
  'a certified driver': {
    as: drivers.certified,
    head: '接单中张建国信誉分9613800000001山东鲁运物流有限公司',
    card: /^钱包余额\(元\)1774\.8030883800000001明细提现/,
    rows: [...certified, '车队'],
  },
  'a leader': {
    as: drivers.teamLeader,
    head: /赵卫东信誉分96/,
    card: /12500/,
    rows: [...certified, '我的车队new'],
  },
  'a ship owner': {
    as: drivers.shipOwner,
    head: /周长江信誉分92/,
    card: /^未开户开户/,
    rows: ['船东认证已认证', '船舶认证已认证', '支付密码', ...ends],
  },
};

for (const [who, sees] of Object.entries(visitors)) {
  test(`what the tab shows to ${who}`, async ({ page, open }) => {
    await open('/', 'as' in sees ? { as: sees.as } : {});
    await mineTab(page).click();
    await expect(page.getByTestId('mineHead')).toHaveText(sees.head);
    await expect(card(page)).toHaveText(sees.card);
    await expect(rows(page)).toHaveText(sees.rows);
  });
}

test('whatever needs an account leads a guest to the login, and asks the platform nothing', async ({
  page,
  open,
  platform,
}) => {
  await open();
  await mineTab(page).click();
  for (const name of ['头像', /^请登录/, '消息', '绑卡', '领取油卡', '我的银行卡', '客服中心', /^司机认证/]) {
    await page.getByRole('button', { name }).click();
    await loginScreen(page).getByRole('button', { name: '返回' }).click();
    await expect(loginScreen(page)).toHaveCount(0);
  }
  expect(platform.state.requests.filter(({ status }) => status === 401)).toEqual([]);
});

test('a newcomer is told that his papers come first', async ({ page, open, toast }) => {
  await open('/', { as: drivers.newcomer });
  await mineTab(page).click();
  await button(page, '开户').click();
  await expect(toast).toContainText('资料认证通过后才能进行该操作');
  await button(page, '客服中心').click();
  await expect(toast).toContainText('您还没有完成认证哦～');
});

test('a driver whose papers are yet to come is not told that he has none', async ({ page, open, platform, toast }) => {
  await page.clock.install();
  platform.state.switches.add({ path: 'GetCurrentDriver', answer: 500 });
  await open('/', { as: drivers.certified });
  await mineTab(page).click();
  await expect(rows(page).nth(1)).toHaveText('车辆认证已认证');
  await expect(rows(page).first()).toHaveText('司机认证');
  await press(page, '客服中心');
  await expect(toast).toContainText('暂时无法确认认证状态');
  platform.state.switches.clear();
  await press(page, '客服中心');
  await press(page, '客服中心');
  await expect(heading(page, '客服中心')).toBeVisible();
});

test('the order switch holds over a restart, and follows the platform when it refuses or its answer is lost', async ({
  page,
  open,
  platform,
  toast,
}) => {
  await page.clock.install();
  const sent = bodiesOf(page, 'UpdateOrderRateStatus');
  await open('/', { as: drivers.teamMember });
  await mineTab(page).click();
  await expect(page.getByText('刘德海')).toBeVisible();
  // A tap just below the portrait must not switch his orders off.
  await button(page, '头像').click({ position: { x: 28, y: 62 }, force: true });
  const orders = page.getByRole('switch', { name: '接单中' });
  await orders.click();
  await expect(orders).not.toBeChecked();
  await expect(orders).toHaveText('休息中');
  expect(sent).toEqual([{ driverId: 'driver-13800000011', accountType: 'person', orderReceivStatus: 'resting' }]);

  await page.reload();
  await mineTab(page).click();
  await expect(page.getByText('刘德海')).toBeVisible();
  const answer = { json: { success: true, result: false } };
  platform.state.switches.add({ path: 'UpdateOrderRateStatus', answer, once: true });
  await orders.click();
  await expect(toast).toContainText('出了一点小状况');

  await loseAnswer(page, 'UpdateOrderRateStatus');
  await page.clock.fastForward(2000);
  await orders.click();
  await expect(orders).toBeChecked();
  expect(sent).toHaveLength(3);
});

test('a pull and a return to the client bring the tab up to date', async ({ page, open, platform }) => {
  const { wallet, papers } = driverOf(platform, drivers.certified);
  await open('/', { as: drivers.certified });
  await mineTab(page).click();
  await expect(card(page)).toContainText('1774.8');

  wallet.balanceFen = 205;
  await lookAway(page);
  await expect(card(page)).toContainText('2.05');

  Object.assign(papers ?? {}, { auditState: 'auditing' });
  await dragFinger(card(page), 160);
  await expect(page.getByRole('progressbar')).toBeVisible();
  await expect(rows(page).first()).toHaveText('司机认证认证中');
  await expect(page.getByRole('progressbar')).toBeHidden();
});

test('the rescue number is dialled, and the service centre knows the day in Beijing', async ({ page, open }) => {
  await open('/', { as: drivers.certified, hasSettings: true });
  await mineTab(page).click();
  await showOpenedAsTitle(page);
  await button(page, '救援电话').click();
  await button(page, '拨打').click();
  await expect(page).toHaveTitle('tel:4000000001');

  await expect(page.getByText('张建国')).toBeVisible();
  await page.clock.setFixedTime('2027-02-28T16:30:00Z');
  await button(page, '客服中心').click();
  await expect(page.getByText('今天是北京时间：2027年3月1号')).toBeVisible();
  await button(page, '软件无法联网').click();
  await expect(dialog(page)).toContainText('客服电话4000000000');
  await button(page, '取消').click();
  await button(page, '在线反馈').click();
  await expect(heading(page, '客服中心')).toBeHidden();
});

test('a language is found by its name, wherever the platform lists it', async ({ page, open }) => {
  await page.route('**/ls/get*', async (route) => {
    const texts = await (await route.fetch()).json();
    await route.fulfill({ json: { ...texts, languages: texts.languages.reverse() } });
  });
  await open();
  await mineTab(page).click();
  await page.getByRole('button', { name: /^语言/ }).click();
  await button(page, '英文').click();
  await expect(mineTab(page)).toHaveText('Me');
});

test("the tax platform's page opens in WeChat for a ship owner, too, and a script's address nowhere", async ({
  page,
  open,
  platform,
  toast,
}) => {
  await page.clock.install();
  await open('/', { as: drivers.shipOwner, stored: { taxChannel: '辽宁营口航信' } });
  await mineTab(page).click();
  await expect(page.getByText('周长江')).toBeVisible();
  await showOpenedAsTitle(page);
  const json = { success: true, result: { status: 1, url: 'javascript:alert(1)' } };
  platform.state.switches.add({ path: 'GetRealNameUrl', answer: { json }, once: true });
  await button(page, '税务实名认证').click();
  await expect(toast).toContainText('请先安装微信');
  await press(page, '税务实名认证');
  await expect(page).toHaveTitle(/^weixin:/);
});
