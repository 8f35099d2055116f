import type { Page } from '@playwright/test';
import { holderOf } from '../../server/account/records';
import { billWaybill } from '../../server/bill/settling';
import { audit } from '../../server/certification/audit';
import { hoursFromNow } from '../../server/dates';
import { decideOffers } from '../../server/goods/offers';
import { corn } from '../../server/goods/records';
import { tellOfWaybill } from '../../server/message/sending';
import { found } from '../../server/refusal';
import type { PlatformState } from '../../server/state';
import { inState, vehicle } from '../../server/vehicle/records';
import { bankCard } from '../../server/wallet/records';
import { delivered, waybill } from '../../server/waybill/records';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { watchLine } from '../quiet';
import { mineTab, shown, tab } from '../steps';

const { certified, teamLeader, teamMember } = drivers;
const booked = { scrambleId: 'scramble-1', scrambleClass: 'appointment' } as const;

/** Pages above a tab. */
const scenes: Record<string, (page: Page) => Promise<unknown>> = {
  抢单公示: (page) => navigate(page, 'push', 'FindGoodsPublicityPage', booked),
  未收款详情: (page) => navigate(page, 'push', 'BillReceivablesDetails', {}),
  我的银行卡: (page) => navigate(page, 'push', 'NewBankList'),
  我的车队: async (page) => {
    await navigate(page, 'push', 'MyCarTeamPage');
    await tab(page, '车辆').click();
  },
  投诉: (page) => navigate(page, 'push', 'ComplaintTabPage'),
  默认用车设置: (page) => navigate(page, 'push', 'DefaultCarSet', { driverPhone: certified, driverId: '' }),
};

const book = ({ offers }: PlatformState) => {
  const terms = { driverScrambleStatus: 'priced', driverScrambleStatus_Str: '已预约', driverQty: 33 } as const;
  offers.unshift({ orderId: booked.scrambleId, phone: certified, terms: { ...terms, driverTime: hoursFromNow(0) } });
};

const win = (state: PlatformState) => decideOffers(state, certified, 'won');

const certify = (phone: string) => (state: PlatformState) => {
  const { cars, fleet } = found(state.driverWithPhone(phone));
  const car = { ...vehicle('鲁A1Z234'), ...inState('auditing') };
  cars.push(car);
  fleet?.carIds.push(car.id);
  audit(state, phone, 'vehicles', 'audited');
};

const approveCard = (state: PlatformState) => {
  const driver = found(state.driverWithPhone(certified));
  driver.wallet.cards.push(bankCard(holderOf(driver), { bankName: '中国建设银行' }));
  state.hub.push(certified, { method: 'Pay' });
};

const carry = (own: object) => (state: PlatformState) =>
  state.waybills.unshift(waybill(90, teamMember, corn, { ...own, receivingName: '昌乐粮库' }));

/** The consignee signs for the goods in the driver's place, which creates a bill. */
const sign = (state: PlatformState) => {
  const signed = waybill(90, certified, corn, { ...delivered, unitPrice: 10, receivingName: '昌乐粮库' });
  state.waybills.unshift(signed);
  billWaybill(state, found(state.driverWithPhone(certified)), signed);
  return signed;
};

const signAndTell = (state: PlatformState) => tellOfWaybill(state, sign(state), '已签收', '已由收货方签收。');

/** Which page the driver sees, what others do meanwhile, and what the page then shows. */
type News = [at: string[], deed: (state: PlatformState) => unknown, shows: string, as?: string];

/** Of these deeds the platform tells the client by a push. */
const told: News[] = [
  [['接单', '历史'], win, '已派单'],
  [['接单', '抢单公示'], win, '已派单'],
  [['接单', '找货'], win, '已派单'],
  [['任务', '已完结'], win, '已接受1'],
  [['任务', '已完结'], signAndTell, '昌乐粮库'],
  [['任务', '待报销'], signAndTell, '昌乐粮库'],
  [['任务', '投诉'], signAndTell, '昌乐粮库'],
  [['账单'], signAndTell, '328.00'],
  [['账单', '未收款详情'], signAndTell, 'YD88000090'],
  [['我的', '默认用车设置'], certify(certified), '鲁A1Z234'],
  [['我的', '我的车队'], certify(teamLeader), '鲁A1Z234', teamLeader],
  [['我的', '我的银行卡'], approveCard, '中国建设银行'],
];

const untold: News[] = [
  [['接单', '委托'], ({ waybills }) => waybills.splice(0), '暂无委托单据信息'],
  [['接单', '找货'], ({ orders }) => orders.splice(0), '暂无公开抢单信息'],
  [['接单', '历史'], book, '已预约'],
  [['任务', '已接受'], carry({}), '昌乐粮库', teamLeader],
  [['任务', '已完结'], carry(delivered), '昌乐粮库', teamLeader],
  [['账单'], sign, '328.00'],
];

for (const news of [...told, ...untold]) {
  const [at, deed, shows, as = certified] = news;
  const isTold = told.includes(news);
  test(`${at.join(', ')}: ${shows} is seen ${isTold ? 'at once' : 'after a look at another tab'}`, async ({
    page,
    open,
    platform: { state, hub },
  }) => {
    state.offers.length = 0;
    if (isTold) book(state);
    await page.clock.install();
    const settled = watchLine(page);
    await open('/', { as });
    for (const name of at) await (scenes[name]?.(page) ?? tab(page, name).click());
    await hub.connected(as);
    await page.clock.runFor(1000);
    await settled();
    await expect(shown(page, shows)).toHaveCount(0);

    deed(state);
    if (!isTold) {
      // The client keeps the first pages of some lists for ten seconds.
      await page.clock.fastForward(10_000);
      await mineTab(page).click();
      await tab(page, at[0] ?? '').click();
    }
    await expect(shown(page, shows).first()).toBeVisible();
  });
}
