import { action, computed, observableRef, reaction, runInAction } from 'mobx';
import type { PagedRequest } from 'orvik-app-basic-module/list';
import type { Bill } from '@/components/cards/data/BillPriceUtils';
import { receivedOf } from '@/components/cards/data/billCards';
import { t } from '@/i18n/I18nManager';
import type { PayerAccountItem, SettleTotals } from '@/model/api';
import { WHOLE_LIST } from '@/net/endpoint';
import { rowsOf } from '@/net/replies';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { LiveList } from '@/shell/base/LiveList';
import type { PagePlace } from '@/shell/base/PagePlace';
import { session } from '@/shell/base/session';
import { moneyText } from '@/shell/settings/NumberFormat';
import { DriverAuthStore, ShipownerAuthStore, VesselAuthStore } from '@/stores/certification/certification';
import { learnCertification } from '@/stores/certification/goodsGate';
import { sum } from '@/utils/decimal';
import { NOT_KNOWN } from '@/utils/values';

const service = () => BillReview.getSettleAccountService();

/**
 * All waybills that a settlement pays for. Some payments have no settlement: asked without a `jsId`, the platform would
 * list all waybills.
 */
export const waybillsOf = async (jsId?: string) =>
  jsId ? service().getAppReceiveMoneyList({ jsId, ...WHOLE_LIST }) : { items: [] };

const allPayers = (): PayerAccountItem => ({ payerId: '', payerName: t('bill.bil_43' /* 全部 */) });

/** Also true while the papers are reviewed once more, or have expired: the driver's bills stay then. */
const hasPapers = () => DriverAuthStore.isDoAuth || VesselAuthStore.isDoAuth;

/**
 * Says whether it is known which papers the user has. A ship owner's bills depend on his vessel's papers, which may
 * load later than his own.
 */
async function learnPapers() {
  if (!(await learnCertification())) return false;
  const lacksVessel = ShipownerAuthStore.isDoAuth && !VesselAuthStore.isKnown;
  return !lacksVessel || VesselAuthStore.load();
}

/** The bill tab of both templates: the settlements of one payer or of all, by month, and what is still owed. */
export class BillList extends LiveList<Bill, PayerAccountItem> {
  @observableRef private accessor payers: readonly PayerAccountItem[] = [];
  /** Undefined while it is not known what this payer owes. */
  @observableRef private accessor totals: Partial<SettleTotals> | undefined;
  /** The newest request for a first page. Totals that come for an older one are dropped. */
  private latest: PagedRequest<PayerAccountItem> | undefined;

  constructor() {
    super({
      request: (asked) => (this.isRefreshing ? this.load(asked) : billsOf(asked)),
      period: 'thisMonth',
      keyOf: ({ jsId }) => jsId,
      // `PerformTasks` may tell of a signing, which creates a bill.
      events: ['PerformTasks', 'newMessage', 'moneyMoved'],
    });
  }

  /** The choices in the sheet of payers. */
  @computed get selectListData() {
    return this.payers.length > 0 ? [allPayers(), ...this.payers] : [];
  }

  get currentItem(): PayerAccountItem {
    return { ...allPayers(), ...this.filter };
  }

  get totalMoney() {
    return this.totals ? moneyText(this.totals.totalMoney || 0) : NOT_KNOWN;
  }

  /** The waybills that are not paid yet. */
  get consignmentCount() {
    return this.totals ? (this.totals.consignmentCount ?? 0) : NOT_KNOWN;
  }

  /** Names the month, because the total above the bills is that of all months. */
  get emptyText() {
    if (this.payers.length === 0) return undefined;
    return t(
      this.reachesPresent ? 'labels.noBillsThisMonth' /* 本月暂无账单 */ : 'labels.noBillsInMonth' /* 该月暂无账单 */,
    );
  }

  override watch(place: Pick<PagePlace, 'isVisible'>) {
    return [
      ...super.watch(place),
      // The certification may become known only after the tab is drawn.
      reaction(hasPapers, (has) => has && this.refresh()),
      reaction(
        () => session.isOpen,
        (isOpen) => isOpen || this.forget(),
      ),
    ];
  }

  @action choosePayer({ payerId, payerName }: PayerAccountItem) {
    this.totals = undefined;
    this.clearAndFilter({ payerId, payerName });
  }

  /** The chosen payer, or the only one there is. */
  get debtorId() {
    const [first, another] = this.payers;
    return this.currentItem.payerId || (another ? undefined : first?.payerId);
  }

  /** Opens the waybills that this payer still owes for. */
  readonly openTotal = () => Actions.push('BillReceivablesDetails', { OrganizationCode: this.debtorId });

  readonly openBill = ({ jsId }: Bill) =>
    Actions.push('BillReceivablesDetails', { id: jsId, OrganizationCode: this.currentItem.payerId });

  private async load(asked: PagedRequest<PayerAccountItem>) {
    // New payers can come with a reload, not with the choice of another payer or month.
    const isReload = asked.filter === this.latest?.filter && asked.startTime === this.latest.startTime;
    this.latest = asked;
    // Until the user's papers have loaded, nobody can say that he has no bills. When they come, the list reloads.
    if (!(await learnPapers()) || asked !== this.latest) return undefined;
    if (isReload || this.payers.length === 0) await this.loadPayers();
    if (this.payers.length === 0) return { items: [] };
    inBackground(
      service().getDriverAppTotalMoney(asked.filter.payerId),
      action((totals) => {
        if (asked === this.latest) this.totals = totals ?? {};
      }),
    );
    return billsOf(asked);
  }

  private async loadPayers() {
    const payers = hasPapers() ? await rowsOf(service().getDriverAppPayerAccountList(WHOLE_LIST)) : [];
    runInAction(() => {
      this.payers = payers;
      if (payers.length === 0) this.totals = {};
    });
  }

  @action private forget() {
    this.latest = undefined;
    this.payers = [];
    this.totals = undefined;
    this.filter = {};
  }
}

async function billsOf({ filter, startTime, endTime, skipCount, maxResultCount }: PagedRequest<PayerAccountItem>) {
  const period = { beginPayDate: startTime, endPayDate: endTime };
  const query = { payerId: filter.payerId, ...period, skipCount, maxResultCount };
  const answer = await service().getDriverAppSettleAccountList(query);
  return answer?.items ? { ...answer, items: await Promise.all(answer.items.map(withReceivedPart)) } : answer;
}

/** A bill does not say how much of it has been paid. Its waybills do. */
async function withReceivedPart(bill: Bill): Promise<Bill> {
  if (bill.payStatus !== 'partSuccess') return bill;
  const answer = await waybillsOf(bill.jsId).catch(() => undefined);
  const part = Number((answer?.items ?? []).map(receivedOf).reduce(sum, 0));
  return part && part < Number(bill.settleMoney) ? { ...bill, receivedPart: part } : bill;
}
