import type { IntegralGoodsItem } from '@/model/api';
import { ShopApi } from '@/net/services';
import { PointsStore } from '@/scene/mall/points/PointsStore';
import { exchangeOf } from './Exchange';

test('an order that a fault of ours has kept from the driver is looked up, and not placed again', async () => {
  const goods = { id: 'flask', goodsName: '保温杯' } as IntegralGoodsItem;
  const items: object[] = [];
  const service = ShopApi.getIntegralOrderService();
  jest
    .spyOn(ShopApi.getIntegralMallService(), 'integralGoods_Detail')
    .mockResolvedValue({ ...goods, goodsIntroduce: '' });
  jest.spyOn(service, 'getIntegralOrderList').mockImplementation(async () => ({ items: [...items] }) as never);
  const send = jest.spyOn(service, 'exchangeGoods').mockImplementation(async () => {
    const id = `order-${items.length}`;
    items.push({ id, goodsName: '保温杯' });
    return id;
  });
  const show = jest.spyOn(PointsStore, 'load').mockImplementation(() => JSON.parse(''));
  const exchange = exchangeOf(goods);
  const press = () => exchange.runner.run(() => exchange.request(goods, 1, () => {}));
  const counts = () => [send.mock.calls.length, show.mock.calls.length];
  await press();
  show.mockReset();
  await press();
  expect(counts()).toEqual([1, 1]);
  // The driver has read that this order was placed, so his next press places another.
  await press();
  expect(counts()).toEqual([2, 2]);
});
