import { feeAsked } from '../../server/waybill/detailRecords';
import { expect } from '../fixtures';
import { answerOnce } from '../network';
import { button, lookAway, press } from '../steps';
import { expectShown, goBack, shownText, test } from './detailsPage';

test('a fee is paid through WeChat, and the page then offers its voucher', async ({
  page,
  platform,
  start,
  show,
  toast,
}) => {
  const sheet = page.getByRole('dialog', { name: '去支付' });
  async function pay(option?: string) {
    if (option) await sheet.getByRole('radio', { name: option, exact: true }).click();
    await page.clock.fastForward(2000);
    await sheet.getByRole('button', { name: '去支付' }).click();
  }
  // WeChat takes every fen, also where the operator keeps whole yuan.
  await answerOnce(page, 'GetFormatSetting*', { formatList: [{ key: 'MoneyKeepNum', value: '0' }] });
  await start();
  await show(feeAsked);
  for (const optionsPrice of ['0.00', undefined]) {
    const orderPayOptions = [{ optionsId: 'free', optionsName: '已包月', optionsPrice }];
    await answerOnce(page, 'GetOrderPaymentOptionsByConsignmentId?*', { orderPayOptions });
    await press(page, '去支付');
    await pay('已包月 ¥0.00');
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }

  const mend = platform.state.switches.add({ path: 'Consignment/GetDetail', answer: 500 });
  await press(page, '去支付');
  await expect(sheet).toBeVisible();
  await expect(toast).toHaveCount(0);
  await pay();
  await expect(toast).toHaveText('请选择付款项');
  await sheet.getByRole('checkbox').click();
  await pay('单趟 ¥12.50');
  await expect(toast).toHaveText('请选择付款方式');
  await sheet.getByRole('checkbox').click();
  await pay();
  await expect(page.getByRole('dialog')).toContainText(
    /\/subpackage\/pages\/task_details\/index\?data={"paymentItem":{.*"isSelected":true}/,
  );
  mend();
  await button(page, 'Paid').click();
  await expect(toast).toHaveText('运单费用支付成功');

  await press(page, '支付凭证');
  await expect(page.getByRole('dialog')).toContainText('￥12.50信息服务费');
  await press(page, '关闭支付凭证');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a fee that was paid shows as such when he comes back by the way of the phone', async ({ page, start, show }) => {
  await start();
  const waybill = await show(feeAsked);
  await press(page, '去支付');
  await page.getByRole('radio', { name: '单趟 ¥12.50', exact: true }).click();
  await press(page, '去支付');
  await page.getByLabel('WeChat stand-in').evaluate((window) => window.remove());
  Object.assign(waybill, { aggregationPayStatus: 'success' });
  await lookAway(page, { isBrief: true });
  await expect(button(page, '支付凭证')).toBeVisible();
});

test('a fee that is booked while its sheet stands open is not paid again', async ({ page, start, show, toast }) => {
  await start();
  const waybill = await show(feeAsked);
  await press(page, '去支付');
  await page.getByRole('radio', { name: '单趟 ¥12.50', exact: true }).click();
  // No push tells the client.
  Object.assign(waybill, { aggregationPayStatus: 'success', aggregationPay_Id: 'paid' });
  await press(page, '去支付');
  await expect(toast).toContainText('内容已变更');
  await press(page, '支付凭证');
  await expect(page.getByRole('dialog')).toContainText('信息服务费');
});

for (const [what, change] of [
  ['is being paid already', { aggregationPayStatus: 'paying' }],
  ['was asked for a waybill that has been cancelled', { status: 'cancel' }],
] as const)
  test(`a fee that ${what} is not paid`, async ({ page, start, show, loading }) => {
    await start();
    const waybill = await show(feeAsked);
    await expect(button(page, '去支付')).toBeVisible();
    Object.assign(waybill, change);
    await answerOnce(page, 'GetOrderPaymentOptionsByConsignmentId?*', {});
    await press(page, '去支付');
    await expect(page.getByRole('button', { name: '去支付', disabled: false })).toHaveCount(0);
    await expect(loading).toHaveCount(0);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

test('a closed waybill takes no payment, and a refund is only told of', async ({ page, start, show }) => {
  await start();
  await show({ ...feeAsked, status: 'cancel', aggregationPayStatus: 'fail' });
  await expect(button(page, '再次支付')).toBeDisabled();
  await goBack(page);
  await expectShown(
    page,
    await show({ ...feeAsked, aggregationPayStatus: 'refundFail', carrierOrderPaymentSetPrice: 200 }),
  );
  await expect(shownText(page, '¥200.00注：退款失败')).toBeVisible();
  await expect(page.getByRole('button', { name: '支付' })).toHaveCount(0);
});
