import { action, observableRef } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import { PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import type { NoticeOrderTypeEnum, ScrambleNotice, ScrambleRank } from '@/model/api';
import { BillReview } from '@/net/services';
import { inBackground } from '@/shell/base/background';
import type { SceneProps } from '@/shell/base/scenes';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore } from '@/stores/certification/certification';
import { certificationKnown } from '@/stores/certification/goodsGate';
import { numberIs } from '@/utils/values';

/** Who has taken part in one grab order, and where the driver's own bid stands. */
export class GrabPublicity {
  @observableRef accessor rankData: Partial<ScrambleRank> = {};

  readonly grabs = new PagedQuery<ScrambleNotice, { sortType: NoticeOrderTypeEnum }>({
    pageSize: PageSize.short,
    filter: { sortType: 'timeDesc' },
    keyOf: ({ driverMobileNo, driverCreationTime: time }) => driverMobileNo && time && `${driverMobileNo} ${time}`,
    request: async ({ filter, skipCount, maxResultCount }) => {
      if (!(await maySeeGrabs())) return { items: [] };
      const asked = { scrambleId: this.order.scrambleId, orderType: filter.sortType, isRank: false };
      return BillReview.getScrambleService().getScrambleNoticeList({ ...asked, skipCount, maxResultCount });
    },
  });

  constructor(private readonly order: SceneProps<'FindGoodsPublicityPage'>) {}

  /** Some operators keep the ranks secret until the trucks are assigned. */
  get showsRank() {
    const { scrambleClass, driverScrambleStatus } = this.order;
    const isOpen = !settings.onlyScrambleEnd || driverScrambleStatus === 'assginTurcked';
    return scrambleClass === 'biddingPrice' && isOpen;
  }

  loadRank() {
    if (this.order.scrambleClass !== 'biddingPrice') return;
    const take = action((rank: ScrambleRank | null) => {
      this.rankData = rank ?? {};
    });
    inBackground(BillReview.getScrambleService().getScrambleNoticeRank(this.order.scrambleId), take);
  }

  readonly sortBy = (sortType: NoticeOrderTypeEnum) => this.grabs.setFilter({ sortType });

  /** The first grab of the whole list that was made before the order was opened again. */
  beginsHistory(notice: ScrambleNotice) {
    return notice === this.grabs.rows.find(({ reOpenHistory }) => !numberIs(reOpenHistory, 0));
  }
}

async function maySeeGrabs() {
  if (settings.UnauthorizedDriverScramble) return true;
  if (!ApiTokenService.getToken()) return false;
  await certificationKnown();
  return AuthStateStore.isCanSeeFindGoods;
}
