import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { Id, IntegralGoodsItem, IntegralOrderItem } from '@/model/api';
import { WHOLE_LIST } from '@/net/endpoint';
import { isUnanswered, rowsOf } from '@/net/replies';
import { ShopApi } from '@/net/services';
import { PointsStore } from '@/scene/mall/points/PointsStore';
import { Actions } from '@/shell/base/Actions';
import { hasPriceChanged, sayPriceChanged } from '@/shell/base/priceCheck';
import {
  beforeSending,
  type RequestPair,
  RequestRunner,
  sayNotSubmitted,
  sayToCheck,
} from '@/shell/base/RequestRunner';
import { perSession } from '@/shell/base/runners';
import { costTheSame, renewed } from './prices';

/** Spends points on one kind of goods. It outlives the page: who leaves the page and returns orders nothing twice. */
class Exchange {
  readonly runner = new RequestRunner();
  /** The driver's orders from before a try that may have placed one. Kept until he has been shown the new order. */
  private before: readonly IntegralOrderItem[] | undefined;

  /**
   * Gives no request for a quantity that can't be ordered. `show` gets the goods as they are now: if their price has
   * changed, nothing is ordered.
   */
  request(
    goods: IntegralGoodsItem,
    goodsNum: number,
    show: (goods: IntegralGoodsItem) => void,
  ): RequestPair<Id> | undefined {
    if (!Number.isInteger(goodsNum) || goodsNum < 1) return void sayNotOrderable();
    let arrivedLate: IntegralOrderItem | undefined;
    return {
      requestPromise: async () => {
        // An order does not say which request has placed it. So a new one is found by comparing with the orders before.
        const priceChange = hasPriceChanged(async () => {
          const now = renewed(goods, await ShopApi.getIntegralMallService().integralGoods_Detail(goods.id));
          show(now);
          return !costTheSame(goods, now);
        });
        const [orders, hasChanged] = await beforeSending(Promise.all([ordersFor(goods), priceChange]));
        arrivedLate = this.newOrderIn(orders);
        if (arrivedLate) return arrivedLate.id;
        if (hasChanged) throw sayPriceChanged();
        try {
          const id = await ShopApi.getIntegralOrderService().exchangeGoods({ goodsId: goods.id, goodsNum });
          this.before = orders;
          if (id) return id;
          throw new Failure('unanswered');
        } catch (reason) {
          if (isUnanswered(reason)) this.before = orders;
          throw reason;
        }
      },
      dealResponse: (id) => this.showPlaced(goods, id, Boolean(arrivedLate)),
      dealNoAnswer: async () => {
        const order = this.newOrderIn(await ordersFor(goods));
        if (!order) throw sayNotSubmitted();
        this.showPlaced(goods, order.id);
      },
    };
  }

  private newOrderIn(orders: readonly IntegralOrderItem[]) {
    const { before } = this;
    if (!before) return undefined;
    return orders.find(({ id, orderStatus }) => orderStatus !== 'cancel' && !before.some((known) => known.id === id));
  }

  private showPlaced(goods: IntegralGoodsItem, id: Id, isLate = false) {
    PointsStore.load();
    // Said here because the page that confirms the order may fail to load.
    Toast.success(t('Confirmation.row16' /* 下单成功 */));
    if (isLate) sayToCheck();
    const isOrdered = ({ item }: { item?: IntegralGoodsItem }) => item?.id === goods.id;
    if (Actions.currentScene === 'ConfirmOrder' && isOrdered(Actions.currentParams)) {
      Actions.popTo('MainScreen');
      Actions.push('Confirmation', { id });
    }
    // A driver who has opened another page stays there, but must not come back to the filled form.
    else Actions.closeAll('ConfirmOrder', isOrdered);
    this.before = undefined;
  }
}

export const sayNotOrderable = () => Toast.fail(t('labels.enterQuantity' /* 请输入正确的兑换数量 */));

/** An order has the name of its goods, not their id. The platform's search also finds longer names. */
async function ordersFor({ goodsName }: IntegralGoodsItem) {
  const request = ShopApi.getIntegralOrderService().getIntegralOrderList({ goodsName, ...WHOLE_LIST });
  return (await rowsOf(request)).filter((order) => order.goodsName === goodsName);
}

const exchanges = perSession(() => new Exchange());

export const exchangeOf = ({ id }: IntegralGoodsItem) => exchanges(id);
