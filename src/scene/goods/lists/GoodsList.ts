import { actionBound, observable, reaction } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { PagedQuery, type PagedRequest, PageSize, periods } from 'orvik-app-basic-module/list';
import type { Chip } from '@/components/Chips';
import { t } from '@/i18n/I18nManager';
import type { FindGoodsOrderTypeEnum, IsOnlyShowOrderEnum, ScrambleOrder } from '@/model/api';
import { consent } from '@/platform/consent';
import { mayTransfer } from '@/scene/goods/mayTransfer';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import type { PagePlace } from '@/shell/base/PagePlace';
import { keepFresh } from '@/shell/base/reloads';
import { nativeCall } from '@/shell/helpers/contact';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore } from '@/stores/certification/certification';
import { dealUnLogin } from '@/stores/certification/goodsGate';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { EntrustStore, type GoodsFilter, prefetchFirstPage } from '@/stores/waybill/EntrustStore';

const usualOrderType = (): FindGoodsOrderTypeEnum => (settings.defaultFindGoodsOrder === '0' ? 'none' : 'distance');

const firstFilter = (): GoodsFilter => ({ sourceType: 'none', orderType: usualOrderType() });

/**
 * The published goods: what is requested and when, and what a card does. The pages of both looks only draw it. It is no
 * `LiveList`, since guests see goods, too.
 */
export class GoodsList extends PagedQuery<ScrambleOrder, GoodsFilter> {
  @observable accessor isFilterOpen = false;

  readonly kinds: Chip<IsOnlyShowOrderEnum>[] = [
    { title: t('ReceiptPage.FindGoodsPage.row77' /* 全部 */), value: 'none' },
    { title: t('ReceiptPage.FindGoodsPage.row83' /* 直抢 */), value: 'normal' },
    { title: t('ReceiptPage.FindGoodsPage.row88' /* 预约 */), value: 'appointment' },
    { title: t('ReceiptPage.FindGoodsPage.row93' /* 竞价 */), value: 'biddingPrice' },
    { title: t('ReceiptPage.FindGoodsPage.row98' /* 电议 */), value: 'telReserve' },
  ];
  readonly sortings: Chip<FindGoodsOrderTypeEnum>[] = [
    { title: t('ReceiptPage.FindGoodsPage.row105' /* 按时间顺序 */), value: 'none' },
    { title: t('ReceiptPage.FindGoodsPage.row110' /* 按距离排序 */), value: 'distance' },
  ];

  /** The position from which the platform measures the distances. */
  private place: ReturnType<typeof ThreeRetry.knownPosition> | undefined;

  constructor() {
    super({
      request: (asked) => this.find(asked),
      pageSize: PageSize.short,
      filter: firstFilter(),
      period: 'oneMonth',
    });
  }

  /** Keeps the list up to date. Returns the functions that end this when the page closes. */
  watch(place: Pick<PagePlace, 'isVisible'>) {
    // Until the driver has agreed to be positioned, the goods come without their distances.
    if (!consent.isGranted) consent.whenGranted(this.refreshList);
    return [
      ...keepFresh(place, ['ReceiptPageTab', 'newMessage', 'refreshDriver', 'PerformTasks'], this),
      // A ship owner is known as one only when his user record has come.
      reaction(() => AuthStateStore.isDriverRole, this.refresh),
      // The operator's sorting may come late as well. A driver who has chosen another, or has scrolled down, keeps his.
      reaction(usualOrderType, (orderType, before) => {
        if (this.filter.orderType === before && this.isAtTop) this.setFilter({ orderType });
      }),
      AppEventEmitter.addListener('ReceiptPageTab', (tab) => tab === 0 && this.showFilter(false)).remove,
    ];
  }

  /** Asks the platform, and not the cache of the first page. */
  readonly refreshList = () => {
    EntrustStore.clearCache();
    this.refresh();
  };

  @actionBound showFilter(isOpen: boolean) {
    this.isFilterOpen = isOpen;
  }

  choose(changes: Partial<GoodsFilter>) {
    this.showFilter(false);
    this.setFilter(changes);
  }

  /**
   * When goods are taken, those below them move up, and a further page would miss some. So it begins with three rows of
   * the page before. All pages sorted by distance use the same position, since the driver may drive on.
   */
  private find({ skipCount, maxResultCount, ...asked }: PagedRequest<GoodsFilter>) {
    if (this.isRefreshing || asked.filter.orderType !== 'distance') this.place = ThreeRetry.knownPosition();
    const again = Math.min(skipCount, 3);
    const page = { ...asked, skipCount: skipCount - again, maxResultCount: maxResultCount + again };
    return EntrustStore.scramble(page, this.place);
  }

  get shownKind() {
    const { sourceType } = this.filter;
    return this.kinds.find(({ value }) => value === sourceType && value !== 'none')?.title;
  }

  canTransfer(order: ScrambleOrder) {
    return mayTransfer(order) && !order.isOnlyShowOrder;
  }

  /** Opens the order's page, where the driver takes it. No order is taken from the list itself. */
  async open({ id, assignMode }: ScrambleOrder, { transferOrder = false } = {}) {
    if ((await dealUnLogin()) || Actions.isOpen('SourceOfGoodsPage')) return;
    const onUpdate = this.refreshList;
    Actions.push('SourceOfGoodsPage', { billCode: id, findGoods: true, transferOrder, assignMode, onUpdate });
  }

  /** For goods that are only shown. Guests may call too. */
  call({ shipperTel }: ScrambleOrder) {
    if (shipperTel) void nativeCall(shipperTel);
    else Toast.fail(t('appDriverHint:toast.noPhone' /* 没有货主电话 */));
  }
}

export const askForFirstGoods = () =>
  prefetchFirstPage(EntrustStore.scramble, { ...periods.oneMonth(), filter: firstFilter() });
