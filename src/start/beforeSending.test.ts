import type { BankCardItem, IntegralGoodsItem, ScrambleOrder } from '@/model/api';
import { BillReview, PayCenter, ShopApi } from '@/net/services';
import { Grab } from '@/scene/goods/grab/Grab';
import { newToGrabOrders } from '@/scene/goods/grab/takeOrder';
import { exchangeOf } from '@/scene/mall/goods/Exchange';
import { withdraw } from '@/scene/pay/withdrawal';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { session } from '@/shell/base/session';

const page = { isOpen: () => true, isVisible: true, showModal() {}, close() {} };
const order: ScrambleOrder = { id: 'order', scrambleClass: 'appointment' };
const flask = { id: 'flask', goodsName: '保温杯' } as IntegralGoodsItem;
const withdrawal = { card: {} as BankCardItem, money: 100, fee: 0 };

const goods = BillReview.getScrambleService();
const [mall, mallOrders] = [ShopApi.getIntegralMallService(), ShopApi.getIntegralOrderService()];
const wallet = PayCenter.getWalletService();
const endings = { onAccepted() {}, onUnknown() {} };

/** Logs the driver out during the question that the client asks before it sends. */
async function logOut(): Promise<never> {
  await session.wait(1).then(() => session.end());
  throw new Error('The answer is for nobody.');
}

test.each([
  [
    'offer',
    () => jest.spyOn(goods, 'driverScramble'),
    () => new RequestRunner().run(() => newToGrabOrders(new Grab(order), page)),
  ],
  [
    'exchange',
    () => jest.spyOn(mallOrders, 'exchangeGoods'),
    () => new RequestRunner().run(() => exchangeOf(flask).request(flask, 1, () => {})),
  ],
  ['withdrawal', () => jest.spyOn(wallet, 'withdraw'), () => withdraw(withdrawal, '', endings)],
])('after a log-out half-way no %s is sent, which would be the next driver’s', async (_what, watch, press) => {
  jest.spyOn(goods, 'getScrambleDetail').mockImplementation(logOut);
  jest.spyOn(mall, 'integralGoods_Detail').mockImplementation(logOut);
  jest.spyOn(wallet, 'balance').mockImplementation(logOut);
  jest.spyOn(mallOrders, 'getIntegralOrderList').mockResolvedValue({ items: [] } as never);
  const send = watch().mockResolvedValue(undefined as never);
  await press();
  expect(send).not.toHaveBeenCalled();
});
