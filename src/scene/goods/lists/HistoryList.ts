import { actionBound, observable, reaction } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import type { PagedRequest } from 'orvik-app-basic-module/list';
import type { Chip } from '@/components/Chips';
import { t } from '@/i18n/I18nManager';
import type { ScrambleHistoryStatusEnum, ScrambleOrder } from '@/model/api';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { LiveList } from '@/shell/base/LiveList';
import type { PagePlace } from '@/shell/base/PagePlace';
import { AuthStateStore } from '@/stores/certification/certification';
import { learnCertification } from '@/stores/certification/goodsGate';

interface HistoryFilter {
  status: ScrambleHistoryStatusEnum;
}

/** The driver's grabs, appointments, bids and calls, with what came of them. */
export class HistoryList extends LiveList<ScrambleOrder, HistoryFilter> {
  @observable accessor isFilterOpen = false;

  readonly statuses: Chip<ScrambleHistoryStatusEnum>[] = [
    { title: t('ReceiptPage.FindGoodsHistoryPage.row53' /* 全部 */), value: 'none' },
    { title: t('ReceiptPage.FindGoodsHistoryPage.row59' /* 进行中 */), value: 'priced' },
    { title: t('ReceiptPage.FindGoodsHistoryPage.row64' /* 失败 */), value: 'faild' },
    { title: t('ReceiptPage.FindGoodsHistoryPage.row69' /* 成功 */), value: 'success' },
  ];

  /** The second look (`template2`) needs no certification, and leaves the filter open after a choice. */
  constructor(private readonly look: 'first' | 'second' = 'first') {
    super({
      request: (asked) => request(asked, look === 'first'),
      filter: { status: 'none' },
      period: 'oneMonth',
      events: ['ReceiptPageTab', 'newMessage', 'refreshDriver'],
      // The driver may have tried to get the same goods more than once.
      keyOf: ({ id, driverTime }) => `${id} ${driverTime}`,
    });
  }

  override watch(place: Pick<PagePlace, 'isVisible'>) {
    return [
      ...super.watch(place),
      // The certification comes later than the login.
      reaction(() => AuthStateStore.isCanSeeFindGoods, this.refresh),
    ];
  }

  @actionBound showFilter(isOpen: boolean) {
    this.isFilterOpen = isOpen;
  }

  @actionBound setStatus(status: ScrambleHistoryStatusEnum) {
    if (this.look === 'first') this.isFilterOpen = false;
    this.setFilter({ status });
  }

  get shownKind() {
    const { status } = this.filter;
    return this.statuses.find(({ value }) => value === status && value !== 'none')?.title;
  }

  open({ id }: ScrambleOrder) {
    Actions.push('SourceOfGoodsPage', { billCode: id, findGoods: true, isShowBtn: false, onUpdate: this.refresh });
  }

  openPublicity({ id, scrambleClass, driverScrambleStatus }: ScrambleOrder) {
    Actions.push('FindGoodsPublicityPage', { scrambleId: id, scrambleClass, driverScrambleStatus });
  }
}

async function request(
  { filter, startTime, endTime, skipCount, maxResultCount }: PagedRequest<HistoryFilter>,
  needsPapers: boolean,
) {
  if (needsPapers) {
    if (!(await learnCertification())) throw new Failure('unanswered');
    if (!AuthStateStore.isCanSeeFindGoods) return { items: [] };
  }
  return BillReview.getScrambleService().getScrambleHistoryList({
    status: filter.status,
    queryKey: filter.key,
    timeStart: startTime,
    timeEnd: endTime,
    skipCount,
    maxResultCount,
  });
}
