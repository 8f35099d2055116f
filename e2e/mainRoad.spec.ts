import type { Page } from '@playwright/test';
import { fillIn, NEW_PHONE, readAndAgree } from './account/registering';
import { drivers } from './client';
import { photograph } from './files';
import { expect, test } from './fixtures';
import { cards, search } from './goods/lists';
import { block, expectAmongTasks, toConfirmation } from './goods/planSteps';
import { begin, detailsPage, sheet, tap, weigh } from './node/steps';
import { button, goToLogin, heading, logIn, logOut, mineTab, press, row, tab, typePayPassword } from './steps';
import { choose, PAPERS } from './vehicle/steps';
import { BANK_PHONE, fill, lastCode, NEW_CARD } from './wallet/cardForms';
import { turnDownTo } from './wheels';

const DRIVER_PAPERS = ['驾驶员身份证（人像面）', '驾驶员身份证（国徽面）', '驾驶证主页', '驾驶证副页', '从业资格证'];
const GOODS = '热轧卷板';
const PAY_PASSWORD = '246802';

const bills = (page: Page) => page.getByRole('button', { name: /笔运单/ });

const wallet = (page: Page) => page.getByTestId('walletCard');

const unread = (page: Page) => button(page, '消息').getByRole('img', { name: '有新内容' });

const tasks = (page: Page) => page.getByRole('tabpanel').getByRole('listitem');

async function submit(page: Page, certification: string) {
  await press(page, '提交认证');
  await press(page, '确定');
  await expect(row(page, certification)).toContainText('认证中');
}

/** Only taps, the seed and the platform's own page: the road that a visitor can go. */
test("a driver's life: he registers, is certified, carries his first goods, is paid, and leaves nothing to the next", async ({
  page,
  browser,
  platform,
  open,
  toast,
}) => {
  test.setTimeout(240_000);
  // In a window of its own: behind another tab the client would draw one frame a second.
  const operator = await browser.newPage();
  await operator.goto(`${platform.url}/dev`);
  await page.clock.install();
  await open();

  await test.step('he registers', async () => {
    await goToLogin(page);
    await button(page, '立即注册').click();
    await fillIn(page, platform);
    await readAndAgree(page);
    await expect(toast).toContainText('登录成功');
    await operator.goto(`${platform.url}/dev`);
  });

  await test.step('he certifies himself, a tractor and a trailer', async () => {
    await mineTab(page).click();
    await row(page, '司机认证').click();
    await photograph(page, ...DRIVER_PAPERS);
    await submit(page, '司机认证');
    await row(page, '车辆认证').click();
    await photograph(page, ...PAPERS);
    await submit(page, '车辆认证');
    await operator.getByLabel('Vehicle papers on a photo').selectOption('trailer');
    await row(page, '挂车认证').click();
    await photograph(page, ...PAPERS);
    await row(page, '牌照类型').click();
    await turnDownTo(page, '牌照类型', '挂车');
    await press(page, '确定');
    await submit(page, '挂车认证');
  });

  await test.step('he is approved, and chooses his pair', async () => {
    await operator.locator('#audit [name=phone]').selectOption(NEW_PHONE);
    for (const [subject, certification] of Object.entries({ driver: '司机认证', vehicles: '挂车认证' })) {
      await operator.locator('#audit [name=subject]').selectOption(subject);
      await button(operator, 'Approve').click();
      await expect(row(page, certification)).toContainText('已认证');
    }
    await row(page, '车辆认证').click();
    await press(page, '设置车辆');
    await choose(page, '鲁A6T218');
    await choose(page, '鲁A6T35挂');
    await expect(toast).toContainText('设置默认车辆成功');
    await press(page, '返回');
  });

  await test.step('he grabs goods', async () => {
    await tab(page, '接单').click();
    await tab(page, '找货').click();
    await search(page, GOODS);
    await expect(cards(page, 'goods').first()).toContainText(GOODS);
    await cards(page, 'goods').getByRole('button', { name: '抢单' }).first().click();
    await expect(heading(page, '计划详情')).toBeVisible();
    await toConfirmation(page, '抢单', '32');
    await expect(block(page, '车辆信息')).toContainText(/鲁A6T218.*鲁A6T35挂/);
    await press(page, '抢单');
    await button(page, '前往任务界面').click();
    await expectAmongTasks(page, GOODS);
  });

  await test.step('he carries them', async () => {
    await tasks(page).getByText(GOODS).click();
    await tap(await begin(page, '到装货点'), '到装货点');
    const loading = await begin(page, '装车');
    await weigh(loading, '32.5');
    await tap(loading, '装车');
    await expect(tasks(page)).toContainText('运输中');

    await tasks(page).getByText(GOODS).click();
    await tap(await begin(page, '到站'), '确认');
    await tap(sheet(page, '提示'), '确定');
    const signing = await begin(page, '签收');
    await weigh(signing, '32.4');
    await expect(page.getByTestId('loading')).toHaveCount(0);
    await tap(signing, '确认签收');
    await expect(detailsPage(page)).toHaveCount(0);
    await expect(tasks(page)).toHaveCount(0);
    await tab(page, '已完结').click();
    await expect(tasks(page)).toContainText(new RegExp(`已签收.*${GOODS}`));
  });

  await test.step('he evaluates the shipper', async () => {
    await press(page, '待评价');
    for (const criterion of await page.getByRole('radiogroup').all()) await criterion.getByRole('radio').last().click();
    await press(page, '提交');
    await expect(toast).toContainText('评价成功');
    await expect(button(page, '已评价')).toBeVisible();
  });

  await test.step('he finds his bill, and opens a wallet with a card', async () => {
    await tab(page, '账单').click();
    await expect(bills(page)).toHaveText([/收款中.*\(4276\.80\)/]);
    await mineTab(page).click();
    await press(page, '开户');
    await fill(page, { 预留手机号: BANK_PHONE, 支付密码: PAY_PASSWORD, 确认支付密码: PAY_PASSWORD });
    await press(page, '确认');
    await expect(heading(page, '签约信息')).toBeVisible();
    await press(page, '确定');
    await fill(page, { 银行卡号: NEW_CARD, 预留手机号: BANK_PHONE });
    await press(page, '确认');
    await expect(page.getByText('验证码已发送至')).toBeVisible();
    await fill(page, { 验证码: lastCode(platform) });
    await press(page, '确认');
    await expect(button(page, '提现')).toBeVisible();
  });

  await test.step('he is paid, and withdraws the money', async () => {
    await operator.locator('#money [name=phone]').selectOption(NEW_PHONE);
    await button(operator, 'Pay his bills').click();
    await expect(wallet(page)).toContainText('钱包余额(元)4276.8');
    await press(page, '提现');
    await press(page, '全部提现');
    await press(page, '提现');
    await typePayPassword(page, PAY_PASSWORD);
    await expect(heading(page, '提现详情')).toBeVisible();
    await press(page, '完成');
    await press(page, '明细');
    await expect(row(page, '余额收款')).toContainText('+4276.80');
    await expect(row(page, '提现')).toContainText(/-4276\.80.*处理中/);
    await button(operator, 'Settle his withdrawals').click();
    await expect(row(page, '提现')).not.toContainText('处理中');
    await press(page, '返回');
  });

  await test.step('he reads what he was told of all this', async () => {
    await expect(unread(page)).toBeVisible();
    await press(page, '消息');
    for (const title of ['司机认证已通过', '车辆认证已通过', '运费到账'])
      await expect(page.getByText(title, { exact: true })).toBeVisible();
    await press(page, '全部已读');
    await press(page, '返回');
    await expect(unread(page)).toBeHidden();
  });

  await test.step('another driver logs in', async () => {
    await logOut(page);
    await logIn(page, drivers.certified);
    await tab(page, '任务').click();
    await tab(page, '已完结').click();
    await expect(tasks(page)).toHaveCount(2);
    await expect(tasks(page).filter({ hasText: GOODS })).toHaveCount(0);
    await tab(page, '账单').click();
    await expect(bills(page).first()).toBeVisible();
    await expect(page.getByText('4276.8')).toHaveCount(0);
    await mineTab(page).click();
    await expect(wallet(page)).toContainText('1774.8');
    await row(page, '车辆认证').click();
    await expect(page.getByText('鲁A7152V')).toBeVisible();
    await expect(page.getByText(/鲁A6T/)).toHaveCount(0);
  });
  await operator.close();
});
