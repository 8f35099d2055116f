import { PAY_PASSWORD } from '../../server/wallet/records';
import { expect, test } from '../fixtures';
import { expectOnTop, navigate } from '../inside';
import { bodiesOf, hold, loseAnswer, recordQueries } from '../network';
import { button, field, heading, mineTab, press, row, shown, typePayPassword } from '../steps';
import { BANK_PHONE, fill, NEW_CARD, pick, pressCards } from './cardForms';

const card = { 预留手机号: BANK_PHONE, 银行卡号: NEW_CARD };

test('a refused opening says why, and a slow one is not sent again from a second form', async ({
  page,
  platform,
  toast,
}) => {
  const wallet = await pressCards(page, platform, { channel: '招商银行', stage: 'unopened' });
  await fill(page, { ...card, 银行名称: '农业银行', 开户姓名: '张三' });
  await press(page, '确认');
  await expect(toast).toContainText('与认证信息不一致');
  await press(page, '返回');

  const opening = await hold(page, 'Wallet/Open');
  await press(page, '我的银行卡');
  await fill(page, { ...card, 银行名称: '农业银行' });
  await press(page, '确认');
  await opening.started;
  await expect(field(page, '银行卡号')).toHaveCSS('pointer-events', 'none');
  await page.goBack();
  await expect(mineTab(page)).toBeVisible();
  await press(page, '我的银行卡');
  await expect(button(page, '确认')).toBeDisabled();
  await expect(field(page, '银行卡号')).toHaveCSS('pointer-events', 'auto');
  await opening.arrive();
  await expect(toast).toContainText('开户成功');
  expect(wallet.cards).toHaveLength(1);
});

test('a city is one of the chosen province', async ({ page, platform, toast }) => {
  await pressCards(page, platform, { channel: '招商银行', stage: 'unopened' });
  await expect(heading(page, '开户')).toBeVisible();
  await navigate(page, 'push', 'OpenWalletMS', { isOpen: false });
  await expect(heading(page, '绑卡')).toBeVisible();
  await row(page, '开户行城市').click();
  await expect(toast).toContainText('请先选择开户行省份');
  await pick(page, '开户行省份', '河北省');
  await pick(page, '开户行城市', '唐山市');
  await expect(row(page, '开户行城市')).toContainText('唐山市');
  await pick(page, '开户行省份', '山西省');
  await expect(row(page, '开户行城市')).toContainText('请选择开户行城市');
});

test('branches that must be searched are asked for once the typing rests, and the last search wins', async ({
  page,
  platform,
}) => {
  const queries = recordQueries(page, 'GetOrgList');
  await pressCards(page, platform, { channel: '平安银企直联', stage: 'unopened' });
  await row(page, '开户行网点').click();
  await expect(shown(page, '暂无数据')).toBeVisible();

  const search = page.getByRole('searchbox');
  const first = await hold(page, 'GetOrgList');
  await search.fill('工');
  await search.fill('工商');
  await first.started;
  await search.fill('平安');
  await expect(button(page, '平安银行济南历城支行')).toBeVisible();
  await first.arrive();
  await press(page, '平安银行济南历城支行');
  await expect(row(page, '开户行网点')).toContainText('平安银行济南历城支行');
  expect(queries.map((query) => query['Condition.branchName'])).toEqual(['工商', '平安']);
});

test('a holder check that comes late locks the rows on what is known, whatever was typed', async ({
  page,
  platform,
}) => {
  platform.state.settings.holderCheck = 'four';
  const check = await hold(page, 'GetCurrentDataPayConfig');
  const wallet = await pressCards(page, platform, { channel: '浦发E存管', stage: 'withoutCard' });
  await expect(heading(page, '添加银行卡')).toBeVisible();
  await fill(page, { 开户姓名: '张', 银行卡号: NEW_CARD, 安全手机号: BANK_PHONE });
  await check.arrive();
  await expect(field(page, '开户姓名')).toHaveCount(0);
  await expect(page.getByText(/^\d{4}\*{10}\w{4}$/)).toBeVisible();
  await pick(page, '银行名称', '中国农业银行济南历城支行');
  await press(page, '确认');
  await expect(mineTab(page)).toBeVisible();
  expect(wallet.cards).toMatchObject([{ cardNumber: NEW_CARD, openedBankNodeCode: '103451000023' }]);
});

test("the virtual wallet's form can't be left before a card is sent, but what lies above it can", async ({
  page,
  platform,
}) => {
  const wallet = await pressCards(page, platform, { channel: '虚拟钱包', stage: 'unopened' });
  await expect(heading(page, '绑卡')).toBeVisible();
  await expect(button(page, '返回')).toHaveCount(0);
  await navigate(page, 'push', 'ChooseBankAddress');
  await expect(heading(page, '选择地区')).toBeVisible();
  await page.goBack();
  await fill(page, { 银行名称: '中国农业银行股份有限公司济南历城支行营业部' });
  const hiddenPart = () => field(page, '银行名称').evaluate((box) => box.scrollHeight - box.clientHeight);
  expect(await hiddenPart()).toBe(0);
  // Safari before 26.2 does not know `field-sizing: content`.
  await page.addStyleTag({ content: 'textarea { field-sizing: fixed !important }' });
  await fill(page, { 银行名称: '中国农业银行股份有限公司济南历城支行营业部，即原济南市历城区支行洪家楼分理处' });
  await expect.poll(hiddenPart).toBe(0);
  for (let breaks = 0; breaks < 3; breaks++) await field(page, '银行名称').press('Enter');
  await expect.poll(hiddenPart).toBe(0);
  await navigate(page, 'push', 'ChooseBankAddress');
  await page.setViewportSize({ width: 320, height: 844 });
  await page.goBack();
  await expect.poll(hiddenPart).toBe(0);
  await fill(page, { 银行名称: '农业银行' });
  await expect(field(page, '银行名称')).toHaveAttribute('rows', '1');
  await page.goBack();
  await fill(page, { 银行卡号: NEW_CARD });
  await press(page, '绑卡');
  await expect(mineTab(page)).toBeVisible();
  expect(wallet.cards).toHaveLength(1);
});

test("back from the bank's page, the virtual wallet's form no longer holds the driver", async ({ page, platform }) => {
  const result = { messageType: 'url', message: `${platform.url}/Html/messages` };
  await page.route('**/AddBankCard', (route) => route.fulfill({ json: { success: true, result } }));
  await pressCards(page, platform, { channel: '虚拟钱包', stage: 'unopened' });
  await fill(page, { 银行名称: '农业银行', 银行卡号: NEW_CARD });
  await press(page, '绑卡');
  await expectOnTop(page, 'CommonWebPage');
  await press(page, '返回');
  await expect(heading(page, '绑卡')).toBeVisible();
  await expect(button(page, '返回')).toBeVisible();
  await page.goBack();
  await expect(mineTab(page)).toBeVisible();
});

test('a changed card names its own bank, and is found when the answer is lost', async ({ page, platform, toast }) => {
  const wallet = await pressCards(page, platform, { channel: '网商' });
  await press(page, '更换银行卡');
  await typePayPassword(page, PAY_PASSWORD);
  await expect(field(page, '卡号')).toHaveValue(wallet.cards[0]?.cardNumber ?? '');
  await expect(field(page, '银行名称')).toHaveValue('中国工商银行');
  await fill(page, { 卡号: NEW_CARD });
  await press(page, '确认');
  await expect(page.getByRole('alert')).toHaveText('请输入银行名称');
  await fill(page, { 银行名称: '中国农业银行' });
  await loseAnswer(page, 'UpdateBankCard');
  await press(page, '确认');
  await expect(toast).toContainText('更换银行卡成功');
  await expect(mineTab(page)).toBeVisible();
  expect(wallet.cards).toMatchObject([{ cardNumber: NEW_CARD, bankName: '中国农业银行' }]);
});

test("a card's details warn of the balance, and lead to its exchange", async ({ page, platform }) => {
  const [bankCard] = (await pressCards(page, platform, { channel: '网商' })).cards;
  await expect(heading(page, '我的银行卡')).toBeVisible();
  await navigate(page, 'push', 'BankDetails', { bankCard });
  await expect(heading(page, '银行卡详情')).toBeVisible();
  await press(page, '更换银行卡');
  await expect(page.getByText('钱包还有余额')).toBeVisible();
  await press(page, '确定');
  await field(page, '卡号').selectText();
  // A number that is copied from a bank's message has blanks in it.
  await page.keyboard.insertText(NEW_CARD.replace(/\d{4}/g, '$& '));
  const bankName = '中国农业银行';
  await fill(page, { 银行名称: bankName });
  const sent = bodiesOf(page, 'UpdateBankCard');
  await press(page, '更换银行卡');
  const { id: bankCardId, holderName, certificateNo } = bankCard ?? {};
  await expect.poll(() => sent).toEqual([{ bankCardId, holderName, certificateNo, bankName, cardNumber: NEW_CARD }]);
});
