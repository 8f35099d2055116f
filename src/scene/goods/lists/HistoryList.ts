import { actionBound, observable, reaction } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import { type PageAsked, PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import type { Chip } from '../../../components/Chips';
import { t } from '../../../i18n/I18nManager';
import type { ScrambleHistoryStatusEnum, ScrambleOrder } from '../../../model/api';
import { BillReview } from '../../../net/services';
import { Actions } from '../../../shell/base/Actions';
import type { Search } from '../../../shell/base/DriverList';
import { keepFresh } from '../../../shell/base/reloads';
import type { Place } from '../../../shell/base/seen';
import { session } from '../../../shell/base/session';
import { AuthStateStore } from '../../../stores/certification/certification';
import { learnCertification } from '../../../stores/certification/goodsGate';

interface HistoryFilter extends Search {
  status: ScrambleHistoryStatusEnum;
}

/** The driver's grabs, appointments, bids and calls, with what came of them. */
export class HistoryList {
  readonly query = new PagedQuery({ request, pageSize: PageSize.short, filter: { status: 'none' } });
  @observable accessor isFilterOpen = false;

  readonly statuses: Chip<ScrambleHistoryStatusEnum>[] = [
    { title: t('ReceiptPage.FindGoodsHistoryPage.row53'), value: 'none' },
    { title: t('ReceiptPage.FindGoodsHistoryPage.row59'), value: 'priced' },
    { title: t('ReceiptPage.FindGoodsHistoryPage.row64'), value: 'faild' },
    { title: t('ReceiptPage.FindGoodsHistoryPage.row69'), value: 'success' },
  ];

  constructor(private readonly look = { keepsFilterOpen: false }) {}

  watch(place: Pick<Place, 'isSeen'>) {
    return [
      ...keepFresh(place, ['ReceiptPageTab'], this.query),
      // The certification comes later than the login.
      reaction(() => AuthStateStore.isCanSeeFindGoods, this.query.refresh),
    ];
  }

  readonly search = (key: string) => this.query.setFilter({ key });

  @actionBound showFilter(isOpen: boolean) {
    this.isFilterOpen = isOpen;
  }

  @actionBound setStatus(status: ScrambleHistoryStatusEnum) {
    this.isFilterOpen = this.look.keepsFilterOpen;
    this.query.setFilter({ status });
  }

  open({ id }: ScrambleOrder) {
    Actions.push('SourceOfGoodsPage', {
      billCode: id,
      findGoods: true,
      isShowBtn: false,
      onUpdate: this.query.refresh,
    });
  }

  openPublicity({ id, scrambleClass, driverScrambleStatus }: ScrambleOrder) {
    Actions.push('FindGoodsPublicityPage', { scrambleId: id, scrambleClass, driverScrambleStatus });
  }
}

/** Neither a guest nor a driver without papers can have taken anything. */
async function request({ filter, startTime, endTime, skipCount, maxResultCount }: PageAsked<HistoryFilter>) {
  if (!ApiTokenService.getToken()) return { items: [] };
  if (!(await learnCertification())) throw [];
  if (!AuthStateStore.isCanSeeFindGoods) return { items: [] };
  return session.during(
    BillReview.getScrambleService().getScrambleHistoryList({
      status: filter.status,
      queryKey: filter.key,
      timeStart: startTime,
      timeEnd: endTime,
      skipCount,
      maxResultCount,
    }),
  );
}
