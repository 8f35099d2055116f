/** Others change what the driver has open. What a press agrees to is what stood on the page. */
import type { Page } from '@playwright/test';
import type { ScrambleOrder } from '@/model/api';
import { decideOffers } from '../../server/goods/offers';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { bodiesOf, hold } from '../network';
import { answerRefusal, button, dialog, follow, heading, press, shown } from '../steps';
import { cards } from './lists';
import { atThePort, publish, toConfirmation } from './planSteps';

test.use(atThePort);
test.beforeEach(({ page }) => page.clock.install());

const CHANGED = '内容已变更，请核对后再操作';

const news = { method: 'Auth.NewWebMessage' };

/** A price with digits that no time on the page contains. */
const cheaper = { price: '108', unitPrice: 108 };

const confirm = (page: Page) => dialog(page).getByRole('button', { name: '确定' }).click();

test.describe('an offer', () => {
  test.beforeEach(async ({ page, open, platform }) => {
    await open('/', { as: drivers.certified });
    await platform.hub.connected(drivers.certified);
    await cards(page, 'offers').getByRole('button', { name: '接单' }).click();
    await expect(shown(page, '132')).toBeVisible();
  });

  test('shows its new freight, or place, before it can be accepted', async ({ page, platform, toast }) => {
    const sent = bodiesOf(page, 'AcceptConsignment');
    const [offer = {}] = platform.state.waybills;
    Object.assign(offer, cheaper);
    await press(page, '接单');
    await expect(toast).toHaveText(CHANGED);
    await expect(shown(page, '108')).toBeVisible();
    await expect(dialog(page)).toHaveCount(0);

    await press(page, '接单');
    await expect(dialog(page)).toBeVisible();
    Object.assign(offer, { receivingAddress: '江阴码头' });
    await confirm(page);
    await expect(toast).toHaveText(CHANGED);
    await expect(shown(page, '江阴码头')).toBeVisible();
    expect(sent).toEqual([]);

    await press(page, '接单');
    await confirm(page);
    await expect(toast).toHaveText('接单成功');
  });

  test('that has changed under the question is not accepted, though the last look at it fails', async ({
    page,
    platform,
    toast,
  }) => {
    const sent = bodiesOf(page, 'AcceptConsignment');
    await press(page, '接单');
    await expect(dialog(page)).toBeVisible();
    Object.assign(platform.state.waybills[0] ?? {}, cheaper);
    platform.hub.push(drivers.certified, news);
    await expect(shown(page, '108')).toBeVisible();
    await answerRefusal(page);
    platform.state.switches.add({ path: 'GetListOfDriver', answer: 500, once: true });
    await confirm(page);
    await expect(toast).toHaveText(CHANGED);
    expect(sent).toEqual([]);
  });

  test('changes on its page when the platform tells of it', async ({ page, platform, toast }) => {
    Object.assign(platform.state.waybills[0] ?? {}, cheaper);
    platform.hub.push(drivers.certified, news);
    await expect(toast).toHaveText(CHANGED);
    await expect(shown(page, '108')).toBeVisible();
  });
});

test('goods that have changed since are not grabbed: their page shows them', async ({
  page,
  platform,
  open,
  toast,
}) => {
  const { published, link } = publish(platform);
  await open(link, { as: drivers.certified });
  await toConfirmation(page, '抢单', '32');
  Object.assign(published, { receivingName: '江阴码头' });
  await press(page, '抢单');
  await expect(toast).toHaveText(CHANGED);
  await expect(heading(page, '计划详情')).toBeVisible();
  await expect(shown(page, '江阴码头')).toBeVisible();
  expect(platform.state.grabs).toEqual([]);
  await toConfirmation(page, '抢单', '32');
  await press(page, '抢单');
  await expect.poll(() => platform.state.grabs).toHaveLength(1);
});

test('nobody pays for goods that have changed since', async ({ page, platform, open, toast }) => {
  const orderPayOptions = [{ optionsId: 'first', optionsName: '优先装车', optionsPrice: 20 }];
  const { published, link } = publish(platform, { orderPaymentIsOpen: true, orderPayOptions });
  await open(link, { as: drivers.certified });
  await toConfirmation(page, '抢单', '32');
  await page.getByRole('radio', { name: '优先装车' }).click();
  Object.assign(published, cheaper);
  await press(page, '支付并抢单');
  await expect(toast).toHaveText(CHANGED);
  await expect(page.getByLabel('WeChat stand-in')).toHaveCount(0);
});

test('a look at the goods that hangs costs nobody a grab', async ({ page, platform, open }) => {
  await open(publish(platform).link, { as: drivers.certified });
  await expect(button(page, '抢单')).toBeVisible();
  const earlierLook = await hold(page, 'GetScrambleDetail');
  await toConfirmation(page, '抢单', '32');
  expect((await earlierLook.started).request().failure()).toBeNull();
  const look = await hold(page, 'GetScrambleDetail');
  await press(page, '抢单');
  await look.started;
  await expect.poll(() => platform.state.grabs).toHaveLength(1);
});

test('a bid that the platform refuses since the goods have changed leads back to them', async ({
  page,
  platform,
  open,
  toast,
}) => {
  const { published, link } = publish(platform, { scrambleClass: 'biddingPrice' });
  await open(link, { as: drivers.certified });
  await toConfirmation(page, '竞价', '30');
  await page.getByPlaceholder('请输入竞价金额').fill('80');
  await page.route('**/DriverScramble', (route) => {
    Object.assign(published, { scrambleLowestPrice: '90' });
    return route.continue();
  });
  await press(page, '竞价');
  await expect(toast.first()).toHaveText('竞价金额超出范围');
  await expect(heading(page, '计划详情')).toBeVisible();
});

for (const isTold of [true, false]) {
  test(`a bid that was accepted can't be changed any more, ${isTold ? 'as the platform tells' : 'though nobody tells'}`, async ({
    page,
    platform,
    open,
  }) => {
    const { published, link } = publish(platform, { scrambleClass: 'biddingPrice', scrambleType: 'none' });
    const terms: Partial<ScrambleOrder> = { driverScrambleStatus: 'priced', driverQty: 30, driverPrice: 80 };
    platform.state.offers.push({ orderId: published.id, phone: drivers.certified, terms });
    await open('/', { as: drivers.certified });
    // If the hub's first connection came later, it would load the goods again.
    await platform.hub.connected(drivers.certified);
    await follow(page, link);
    await expect(button(page, '再次竞价')).toBeVisible();
    if (isTold) decideOffers(platform.state, drivers.certified, 'won');
    else {
      terms.driverScrambleStatus = 'winning';
      await press(page, '再次竞价');
    }
    await expect(button(page, '再次竞价')).toHaveCount(0);
    await expect(heading(page, '计划详情')).toBeVisible();
  });
}
