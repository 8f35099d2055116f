import type { Page } from '@playwright/test';
import { evaluation, shippersComplaint } from '../../server/evaluation/records';
import { evaluationReviews } from '../../server/evaluation/reviews';
import { coal } from '../../server/goods/records';
import { waybill } from '../../server/waybill/records';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { answerOnce, bodiesOf, loseAnswer, recordQueries } from '../network';
import { button, dialog, heading, input, mineTab, press, tab } from '../steps';

const openComplaints = (page: Page) => navigate(page, 'push', 'ComplaintTabPage');

test.beforeEach(async ({ page, platform, open }) => {
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  // The start would replace a scene that was opened before it had ended.
  await expect(mineTab(page)).toBeVisible();
});

test('a driver complains, follows the complaint and rates its handling', async ({ page, platform, toast }) => {
  const [complaints, ratings] = [bodiesOf(page, 'AddDriverComplaint'), bodiesOf(page, 'UpdateEvaluateSatisfaction')];
  await mineTab(page).click();
  await expect(page.getByText('张建国')).toBeVisible();
  await button(page, '客服中心').click();
  await button(page, '投诉').click();
  await expect(tab(page, '我发起的投诉')).toBeVisible();
  await button(page, '投诉').first().click();
  const reason = input(page, '请填写投诉原因，至少10个字');
  await reason.fill('卸货 等了 两天 没人管');
  await press(page, '提交');
  await expect(toast).toContainText('投诉原因长度不能小于10位');
  await reason.fill('卸货 等了 两天 没人管理');
  await answerOnce(page, 'AddDriverComplaint', false);
  await press(page, '提交');
  await expect(toast).toContainText('尚未提交成功');
  await press(page, '提交');
  await expect(toast).toContainText('投诉成功');
  const body = {
    consignmentId: 'waybill-2',
    otherOpinions: '卸货 等了 两天 没人管理',
    evaluateDirection: 'driverToShipper',
  };
  expect(complaints).toEqual([body, body]);

  await press(page, '查看');
  await expect(page.getByText('投诉处理结果：处理中')).toBeVisible();
  await press(page, '返回');
  evaluationReviews.upholdDrivers(platform.state, drivers.certified);
  await press(page, '查看');
  await expect(page.getByText('投诉处理结果：投诉成立')).toBeVisible();
  await expect(page.getByText('已调整排队办法')).toBeVisible();
  await press(page, '返回');
  await expect(dialog(page)).toContainText('超出预期');
  await dialog(page).getByRole('radio').nth(1).click();
  await expect(dialog(page)).toContainText('不满意');
  await press(page, '确定');
  await expect(heading(page, '投诉反馈')).toHaveCount(0);
  expect(ratings).toEqual([{ evaluateId: 'evaluation-driverToShipper-waybill-2', satisfaction: 40 }]);

  await press(page, '查看');
  await expect(page.getByRole('img', { name: /2/ })).toBeVisible();
  await press(page, '返回');
  await expect(tab(page, '我发起的投诉')).toBeVisible();
});

test('the back key leaves the question and its page without a rating', async ({ page, platform }) => {
  const handled = { evaluateStatus: 'complaint', handleStatus: 'processed' } as const;
  platform.state.evaluations.push(evaluation('waybill-2', 'driverToShipper', [1, 1, 1], handled));
  await openComplaints(page);
  await button(page, '查看').click();
  await expect(page.getByText('对方申述理由')).toBeVisible();
  await press(page, '返回');
  await expect(dialog(page)).toBeVisible();
  await page.goBack();
  await expect(tab(page, '我发起的投诉')).toBeVisible();
  expect(platform.state.requestsTo('UpdateEvaluateSatisfaction')).toEqual([]);
});

test("a driver answers a shipper's complaint once, even when the answer is lost", async ({ page, toast }) => {
  const sent = bodiesOf(page, 'UpdateEvaluateInfo');
  await openComplaints(page);
  await tab(page, '来自对方的投诉').click();
  await button(page, '申述').click();
  await expect(page.getByText('您未填写申述理由')).toBeVisible();
  await press(page, '提交');
  await expect(toast).toContainText('请填写申述内容');
  await input(page, '您可以在此处填写申述内容').fill('高速封路');
  await loseAnswer(page, 'UpdateEvaluateInfo');
  await press(page, '提交');
  await expect(toast).toContainText('申诉成功');
  expect(sent).toEqual([{ evaluateId: 'evaluation-shipper-waybill-3', cotent: '高速封路' }]);

  await press(page, '查看');
  await expect(page.getByRole('region', { name: '我的申述' })).toContainText('高速封路');
  await expect(button(page, '提交')).toHaveCount(0);
});

test("the shippers' complaints are counted and searched, each with the button of its state", async ({
  page,
  platform: { state },
}) => {
  state.evaluations.length = 0;
  const states = [{}, { statement: '堵车' }, { handleStatus: 'processed' }, { handleStatus: 'noHandle' }] as const;
  for (const [position, own] of states.entries()) {
    state.waybills.push(waybill(70 + position, drivers.certified, coal, { status: 'acceptance' }));
    state.evaluations.push(shippersComplaint(`waybill-${70 + position}`, own));
  }
  const queries = recordQueries(page, 'GetConsignmentEvaluateListFromShipper');
  await page.setViewportSize({ width: 375, height: 1400 });
  await openComplaints(page);
  const shippers = tab(page, '来自对方的投诉');
  await expect(shippers).toHaveText('来自对方的投诉4');
  await shippers.click();
  await expect(page.getByRole('button', { name: /^(申述|查看)$/ })).toHaveText(['申述', '查看', '查看']);

  const search = page.getByRole('searchbox');
  await search.fill('yd88000071');
  await search.press('Enter');
  await expect(shippers).toHaveText('来自对方的投诉1');
  const asked = { 'Condition.EvaluateDirectionType': 'shipper', SkipCount: '0', MaxResultCount: '10' };
  expect(queries).toEqual([asked, { ...asked, 'Condition.SearchKey': 'YD88000071' }]);
});
