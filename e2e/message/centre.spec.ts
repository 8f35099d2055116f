import type { Page } from '@playwright/test';
import { audit } from '../../server/certification/audit';
import { announce } from '../../server/message/announcements';
import { message } from '../../server/message/records';
import { assignWaybill } from '../../server/waybill/assignments';
import { inStatus } from '../../server/waybill/records';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { expectOnTop, navigate } from '../inside';
import { hold, recordQueries } from '../network';
import { button, dialog, heading, logIn, logOut, press, shown, tab } from '../steps';

const phone = drivers.certified;
const cards = (page: Page) => page.getByTestId('messages').getByRole('article');
const card = (page: Page, text: string) => cards(page).filter({ hasText: text });
const dot = { name: '有新内容' };

test.beforeEach(async ({ page, open, platform }) => {
  await page.clock.install();
  await open('/', { as: phone });
  await platform.hub.connected(phone);
});

test('a message leads to what it is about, and the dot goes with the last one read', async ({ page, platform }) => {
  platform.state.messages.push(message(20, phone, { title: '司机证件照过期自动打回', isRead: true }));
  await expect(button(page, '消息').getByRole('img', dot)).toBeVisible();
  await press(page, '消息');
  await expect(cards(page).first()).toContainText('安全提醒');
  await expect(cards(page).getByRole('img', dot)).toHaveCount(1);

  // Only the long text unfolds, and that opens nothing.
  const height = async () => (await card(page, '安全提醒').boundingBox())?.height ?? 0;
  const folded = await height();
  await press(page, '展开');
  await expect(button(page, '收起')).toHaveText('收起');
  expect(await height()).toBeGreaterThan(folded);
  expect(platform.state.requestsTo('ReadMessage')).toEqual([]);

  const targets = [
    ['新运单', button(page, '拒绝')],
    ['运单已签收', shown(page, 'YD88000003').first()],
    ['司机证件照过期自动打回', heading(page, '司机认证')],
  ] as const;
  for (const [title, target] of targets) {
    await page.clock.fastForward(2000);
    await card(page, title).getByText(title, { exact: true }).click();
    await expect(heading(page, '消息中心')).toBeHidden();
    await expect(target).toBeVisible();
    await press(page, '返回');
  }
  await page.clock.fastForward(2000);
  await card(page, '运费到账').click();
  await expect.poll(() => platform.state.requestsTo('ReadMessage').length).toBe(4);
  await expect(cards(page).getByRole('img', dot)).toHaveCount(0);
  await press(page, '返回');
  await expect(button(page, '消息').getByRole('img', dot)).toBeHidden();
  assignWaybill(platform.state, phone);
  await expect(button(page, '消息').getByRole('img', dot)).toBeVisible();
});

test('what happens while he looks joins the list, and a waybill that he has accepted opens as a task', async ({
  page,
  platform,
}) => {
  await press(page, '消息');
  await expect(card(page, '运费到账')).toBeVisible();
  const { billCode = '' } = assignWaybill(platform.state, phone);
  await card(page, billCode).click();
  await expect(button(page, '拒绝')).toBeVisible();
  Object.assign(platform.state.waybillWithCode(billCode) ?? {}, inStatus('goingLoad'));
  audit(platform.state, phone, 'driver', 'audited');
  await press(page, '返回');
  await expect(card(page, '司机认证已通过')).toBeVisible();
  await page.clock.fastForward(2000);
  await card(page, billCode).click();
  await expectOnTop(page, 'TaskDetailsPage');
  await press(page, '返回');

  await tab(page, '资讯公告').click();
  await expect(cards(page)).toHaveCount(3);
  announce(platform.state, { title: '紧急通知' });
  await expect(card(page, '紧急通知')).toBeVisible();
});

test('the list comes by itself once the network is back', async ({ page }) => {
  await press(page, '消息');
  await expect(card(page, '运费到账')).toBeVisible();
  await page.context().setOffline(true);
  await tab(page, '资讯公告').click();
  await expect(page.getByTestId('messages').getByText(/网络/)).toBeVisible();
  await page.context().setOffline(false);
  await expect(cards(page)).toHaveCount(3);
});

test('pages follow each other, news waits until he is back at the top, and all is read at one press', async ({
  page,
  platform,
}) => {
  platform.state.messages.push(...Array.from({ length: 20 }, (_, index) => message(index + 30, phone)));
  const queries = recordQueries(page, 'GetMessagesList');
  announce(platform.state);
  announce(platform.state);
  await press(page, '消息');
  await expect(tab(page, '资讯公告')).toHaveText('资讯公告2');
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded();
    expect(queries.map(({ SkipCount }) => SkipCount)).toEqual(['0', '20']);
  }).toPass({ intervals: [100] });

  const { billCode = '' } = assignWaybill(platform.state, phone);
  await expect.poll(() => platform.state.requestsTo('HasNewFeedMessage').length).toBe(1);
  await page.clock.runFor(1000);
  expect(queries).toHaveLength(2);
  await page.getByTestId('messages').hover();
  await page.mouse.wheel(0, -10_000);
  await expect(card(page, billCode)).toBeVisible();

  await press(page, '全部已读');
  await expect(tab(page, '资讯公告')).toHaveText('资讯公告');
  await expect.poll(() => queries.length).toBeGreaterThan(3);
  await expect(cards(page).getByRole('img', dot)).toHaveCount(0);
  await press(page, '返回');
  await expect(button(page, '消息').getByRole('img', dot)).toBeHidden();
});

test('no row of one tab stays on the other, whether its answer fails or comes late', async ({ page, platform }) => {
  await press(page, '消息');
  await expect(card(page, '新运单')).toBeVisible();
  platform.state.switches.add({ path: 'GeneralCementList', answer: 500, once: true });
  await tab(page, '资讯公告').click();
  await expect(button(page, '加载失败，点击重试')).toBeVisible();

  const late = await hold(page, 'GetMessagesList');
  await tab(page, '业务消息').click();
  await late.started;
  await tab(page, '资讯公告').click();
  await expect(cards(page)).toHaveCount(3);
  await late.arrive();
  await expect(cards(page)).toHaveText([/新版运输合同.*各位司机师傅：自下月一日起/, /系统维护/, /冬季行车/]);
});

test("the next driver sees nothing of the last one's notices", async ({ page, platform }) => {
  announce(platform.state);
  await logOut(page);
  await logIn(page, drivers.teamMember);
  await platform.hub.connected(drivers.teamMember);
  await navigate(page, 'push', 'MessageScreen');
  await expect(tab(page, '资讯公告')).toHaveText('资讯公告');
});

test('an announcement runs no script, opens its links outside and shows its attachments', async ({
  page,
  platform,
  toast,
  uncaught,
}) => {
  const script = "document.body.append('脚本'); parent.postMessage('closeH5', '*')";
  const { attachments } = platform.state.announcements[1] ?? { attachments: [] };
  platform.state.files.set('notes', { type: 'text/plain', bytes: new Uint8Array(1) });
  announce(platform.state, {
    title: '紧急通知',
    html: `<p>正文</p><script>${script}</script><img src="x" onerror="${script}">
      <a href="javascript:${script}">坏链接</a> <a href="${platform.url}/Html/help" target="_top">好链接</a>`,
    attachments: [...attachments, { id: 'notes', name: '说明.txt', suffix: 'txt' }],
  });
  await press(page, '消息');
  await tab(page, '资讯公告').click();
  platform.state.switches.add({ path: 'GetGeneralNewsDetail', answer: 500, once: true });
  await card(page, '紧急通知').click();
  await press(page, '加载失败，点击重试');

  const text = page.frameLocator('iframe[title="紧急通知"]');
  await page.clock.fastForward(2000);
  await text.getByText('坏链接').click();
  const [outside] = await Promise.all([page.context().waitForEvent('page'), text.getByText('好链接').click()]);
  await expect(outside).toHaveURL(/\/Html\/help$/);
  expect(await outside.evaluate('window.opener')).toBeNull();
  await outside.close();
  await expect(text.locator('body')).toHaveText('正文 坏链接 好链接', { useInnerText: true });

  await press(page, '磅单示例.png');
  await expect(dialog(page).locator('img')).toHaveAttribute('src', /Id=pic-loading/);
  await press(page, '关闭');
  await press(page, '说明.txt');
  await expect(toast).toContainText('不支持的文档类型！');
  await press(page, '货物运输合同.pdf');
  await expect(heading(page, '货物运输合同.pdf')).toBeVisible();
  expect(platform.state.requestsTo('ReadMessage')).toEqual([]);
  uncaught.length = 0;
});
