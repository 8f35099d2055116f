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

/** Spends points on one kind of goods. It outlasts the page: to go back and come again orders nothing twice. */
class Exchange {
  readonly runner = new RequestRunner();
  /** The orders before a try that may have placed one, until the driver has been shown that. */
  private before: readonly IntegralOrderItem[] | undefined;

  /**
   * Gives nothing for a quantity that cannot be ordered. `show` gets the goods as they stand now: at another price
   * nothing is ordered.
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
        // An order has no mark of the try that placed it, so it is told by not having been there.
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
    // The page that says so may fail to load.
    Toast.success(t('Confirmation.row16' /* 下单成功 */));
    if (isLate) sayToCheck();
    const isOrdered = ({ item }: { item?: IntegralGoodsItem }) => item?.id === goods.id;
    if (Actions.currentScene === 'ConfirmOrder' && isOrdered(Actions.currentParams)) {
      Actions.popTo('MainScreen');
      Actions.push('Confirmation', { id });
    }
    // A driver who has gone on is left where he is, but must not come back to the filled form.
    else Actions.closeAll('ConfirmOrder', isOrdered);
    this.before = undefined;
  }
}

export const sayNotOrderable = () => Toast.fail(t('labels.enterQuantity' /* 请输入正确的兑换数量 */));

/** An order names its goods and has not their id; the platform's search also finds longer names. */
async function ordersFor({ goodsName }: IntegralGoodsItem) {
  const request = ShopApi.getIntegralOrderService().getIntegralOrderList({ goodsName, ...WHOLE_LIST });
  return (await rowsOf(request)).filter((order) => order.goodsName === goodsName);
}

const exchanges = perSession(() => new Exchange());

export const exchangeOf = ({ id }: IntegralGoodsItem) => exchanges(id);
