import type { Page } from '@playwright/test';
import { assignWaybill } from '../../server/waybill/assignments';
import { changePapers, drivers } from '../client';
import { expect, test } from '../fixtures';
import { loseAnswer } from '../network';
import { button, input, listItem, press, tab } from '../steps';
import { buttonsOf, cards, search } from './lists';

const offers = (page: Page) => cards(page, 'offers');

test.beforeEach(({ page }) => page.clock.install());

test('the badge counts all that wait, not the hits of a search', async ({ page, open, platform }) => {
  for (const goods of ['水泥', '化肥']) assignWaybill(platform.state, drivers.certified, { goods, goodsName: goods });
  await open('/', { as: drivers.certified });
  await expect(tab(page, '委托')).toHaveText(/3$/);
  await search(page, '化肥');
  await expect(offers(page)).toHaveText([/化肥/]);
  await expect(tab(page, '委托')).toHaveText(/3$/);
});

test('a waybill that is assigned meanwhile shows at once, on the badge also beside another list', async ({
  page,
  open,
  platform,
}) => {
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await expect(offers(page)).toHaveCount(1);
  assignWaybill(platform.state, drivers.certified);
  await expect(offers(page)).toHaveCount(2);
  await tab(page, '找货').click();
  assignWaybill(platform.state, drivers.certified);
  await expect(tab(page, '委托')).toHaveText(/3$/);
});

test('a waybill refused on its page is off the list at once', async ({ page, open, platform, toast }) => {
  await open('/', { as: drivers.certified });
  await offers(page).getByRole('button', { name: '接单' }).click();
  await expect(button(page, '返回')).toBeVisible();
  await press(page, '拒绝');
  await input(page, '请输入拒绝理由').fill('车在修');

  platform.state.switches.add({ path: 'DisallowConsignment', answer: 500, once: true });
  await press(page, '提交');
  await expect(toast).toBeVisible();
  await expect(page.getByText('3/150')).toBeVisible();
  await press(page, '提交');
  await expect(toast).toContainText('拒绝受理成功');
  await expect(page.getByText('暂无委托单据信息')).toBeVisible();
  await expect(tab(page, '委托')).toHaveText('委托');
  expect(platform.state.waybills).toContainEqual(expect.objectContaining({ statusContent: '车在修' }));
});

test('a waybill refused from a message is off the list, too', async ({ page, open, toast }) => {
  await open('/', { as: drivers.certified });
  await expect(offers(page)).toHaveCount(1);
  await press(page, '消息');
  await page.getByText('新运单', { exact: true }).click();
  for (const name of ['拒绝', '提交']) await press(page, name);
  await expect(toast).toContainText('拒绝受理成功');
  await press(page, '返回');
  await expect(page.getByText('暂无委托单据信息')).toBeVisible();
  await expect(tab(page, '委托')).toHaveText('委托');
});

for (const [answer, member] of [
  ['拒绝', undefined],
  ['转单', '孙立军'],
] as const) {
  test(`${answer} tells once of an offer that has gone, and leads back to the list`, async ({
    page,
    open,
    platform,
  }) => {
    const offer = assignWaybill(platform.state, drivers.teamLeader);
    await open('/', { as: drivers.teamLeader });
    await expect(page.getByRole('tab', { name: '账单' })).toHaveAttribute('aria-selected', 'true');
    await tab(page, '接单').click();
    await offers(page).getByRole('button', { name: '接单' }).first().click();
    await press(page, answer);
    if (member) await listItem(page, member).getByRole('button').click();
    offer.driverId = 'another';
    await press(page, member ? '确定' : '提交');
    await expect(offers(page)).toHaveCount(1);
    await expect(page.getByTestId('toast')).toHaveText(['运单不存在']);
  });
}

test('a refusal whose answer is lost is found to have been made', async ({ page, open, toast }) => {
  await loseAnswer(page, 'DisallowConsignment');
  await open('/', { as: drivers.certified });
  await press(page, '拒绝');
  await press(page, '提交');
  await expect(toast).toContainText('拒绝受理成功');
  await expect(page.getByText('暂无委托单据信息')).toBeVisible();
});

test('a driver whose certification was refused can neither accept nor refuse', async ({
  page,
  open,
  platform,
  toast,
}) => {
  changePapers(platform, drivers.certified, { auditState: 'auditReject' });
  await open('/', { as: drivers.certified });
  await button(page, '暂不认证').click();
  for (const name of ['拒绝', '接单']) {
    await press(page, name);
    await expect(toast).toContainText('认证拒绝的司机不能进行该操作');
    await page.clock.fastForward(5000);
  }
  await expect(button(page, '返回')).toHaveCount(0);
});

test("a fleet's leader hands a waybill to one of his drivers, but no prepaid one", async ({
  page,
  open,
  platform,
  toast,
}) => {
  const { state } = platform;
  assignWaybill(state, drivers.teamLeader, { goodsName: '水泥', isPrePay: true });
  await open('/', { as: drivers.teamLeader });
  await expect(page.getByRole('tab', { name: '账单' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: '接单' }).click();
  await expect(buttonsOf(offers(page).filter({ hasText: '水泥' }))).toHaveText(['拒绝', '接单']);
  await press(page, '转单');
  await expect(page.getByText('鲁B2M638,鲁B73T5挂')).toBeVisible();
  await search(page, '孙');
  await expect(button(page, '委托')).toHaveCount(1);

  state.switches.add({ path: 'ChangeDriver', answer: 500, once: true });
  await press(page, '委托');
  await expect(page.getByText('该运单将由司机孙立军进行运输，是否确定委托')).toBeVisible();
  await press(page, '确定');
  await expect(toast).toBeVisible();
  state.switches.add({ path: 'ChangeDriver', answer: { json: { success: true, result: false } }, once: true });
  await press(page, '委托');
  await press(page, '确定');
  await expect(toast).toContainText('尚未提交成功');
  await press(page, '委托');
  await press(page, '确定');
  await expect(toast).toContainText('转单成功');
  await expect(offers(page)).toHaveText([/水泥/]);
  expect(state.waybills.filter(({ driverId }) => driverId === 'driver-13800000012')).toHaveLength(1);
});
