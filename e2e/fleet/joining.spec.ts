import type { Page } from '@playwright/test';
import { driverOf, drivers } from '../client';
import { choose, photo } from '../files';
import { expect, test } from '../fixtures';
import { search } from '../goods/lists';
import { bodiesOf, loseAnswer } from '../network';
import { button, dialog, heading, mineTab, press } from '../steps';
import { agreeAndApply, cards, chooseLeader, membershipOf, openFleet } from './steps';

test.beforeEach(({ page }) => page.clock.install());

test('the choice of a leader lasts only while it is seen, and the platform may refuse it', async ({
  page,
  open,
  toast,
}) => {
  await open('/', { as: drivers.teamMember });
  await openFleet(page);
  await press(page, '加入车队');
  await page.getByRole('radio', { name: '韩玉山' }).click();
  await search(page, '韩');
  await expect(cards(page)).toHaveCount(1);
  await expect(page.getByRole('radio')).toBeChecked();
  await search(page, '赵');
  await expect(page.getByRole('radio', { name: '赵卫东' })).not.toBeChecked();
  await press(page, '确定');
  await expect(toast).toContainText('请选择车队长');
  await page.getByRole('radio').click();
  await press(page, '确定');
  await expect(dialog(page)).toContainText('您已加入该车队');
});

test('an application needs its terms, the tick and the proof, and a refusal keeps its reason', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const { settings, switches } = platform.state;
  settings.collectionProof = 'required';
  const bodies = bodiesOf(page, 'ApplyDriverTeam');
  const untyped = { json: { success: true, result: { title: '资金代收协议', requiredImg: true } } };
  switches.add({ path: 'GetFundCollectionAgreementConfig', answer: untyped });
  switches.add({ path: 'GetFundCollectionAgreementConfig', answer: 500, once: true });
  await open('/', { as: drivers.certified });
  await chooseLeader(page);
  await expect(button(page, '加载失败，点击重试')).toBeVisible();
  await expect(button(page, '提交车队申请')).toBeDisabled();
  await press(page, '加载失败，点击重试');
  await press(page, '提交车队申请');
  await expect(toast).toContainText('需要同意资金代收协议');
  await page.getByText('已阅读并同意').click();
  await press(page, '提交车队申请');
  await expect(toast).toContainText('请上传资金代收证明材料');

  await press(page, '上传资金代收证明材料');
  switches.add({ path: 'UploadFile', answer: 500, once: true });
  await choose(button(page, '选择照片'), photo(60, 40));
  await expect(page.getByText('上传失败，点击重试')).toBeVisible();
  await press(page, '图片');
  await expect(page.getByText('上传失败，点击重试')).toHaveCount(0);
  for (const [message, shown] of [
    ['车队已满员', '车队已满员'],
    ['数据不存在', '车队申请失败'],
  ] as const) {
    switches.add({ path: 'ApplyDriverTeam', answer: { status: 500, json: { error: { message } } }, once: true });
    await agreeAndApply(page);
    await expect(toast).toContainText(shown);
  }

  await loseAnswer(page, 'ApplyDriverTeam');
  await agreeAndApply(page);
  await expect(toast).toContainText('车队申请成功');
  await expect(mineTab(page)).toBeVisible();
  expect(bodies).toHaveLength(3);
  expect(bodies[2]).toMatchObject({ isSignAgreement: false, isEntrustAgreement: false });
  expect(membershipOf(platform, drivers.certified)?.agreementUrlId).toBe([...platform.state.files.keys()][0]);
});

const companyPage = (page: Page) => page.locator('iframe:visible').contentFrame();

test('only a signed authorisation leads on to the application', async ({ page, open, platform, toast }) => {
  const { wallet } = driverOf(platform, drivers.certified);
  wallet.channel = '宝付';
  const bodies = bodiesOf(page, 'ApplyDriverTeam');
  await open('/', { as: drivers.certified });
  await chooseLeader(page);
  await press(page, '已阅读并确认委托扣款授权');
  await companyPage(page).getByRole('button', { name: '放弃' }).click();
  await expect(toast).toContainText('尚未完成委托扣款授权');
  await expect(heading(page, '委托扣款')).toBeVisible();

  await press(page, '已阅读并确认委托扣款授权');
  await companyPage(page).getByRole('button', { name: '确认' }).click();
  platform.state.switches.add({ path: 'OnSign_Pay_Entrusted', wait: 500 });
  await companyPage(page).getByRole('button', { name: '返回商户' }).click();
  await agreeAndApply(page);
  await expect(toast).toContainText('车队申请成功');
  expect(bodies).toMatchObject([{ isSignAgreement: true, isEntrustAgreement: true }]);
});

test('a member makes his leader the default collector, and reads the signed contract', async ({
  page,
  open,
  platform,
}) => {
  platform.state.settings.business.IsOpenApplyDriverTeam = '1';
  await open('/', { as: drivers.teamMember });
  await openFleet(page);
  await expect(button(page, '加入车队')).toHaveCount(0);
  await press(page, '查看');
  await page.getByRole('switch').click();
  await expect(dialog(page)).toContainText('设置车队长:赵卫东/13800000004为默认收款方');
  await press(page, '确定');
  await expect(page.getByRole('switch')).toBeChecked();
  await page.getByRole('link', { name: '《资金代收协议》' }).click();
  await expect(heading(page, '合同查看')).toBeVisible();
  await expect(page.locator('iframe')).toHaveAttribute('src', /DS00040011/);
  await press(page, '返回');
  await press(page, '返回');
  await expect(cards(page)).toContainText(['默认代收']);
});
