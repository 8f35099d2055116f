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

/** All waybills that a settlement pays for. Money may also move without one, and would seem to pay for all of them. */
export const waybillsOf = async (jsId?: string) =>
  jsId ? service().getAppReceiveMoneyList({ jsId, ...WHOLE_LIST }) : { items: [] };

const allPayers = (): PayerAccountItem => ({ payerId: '', payerName: t('bill.bil_43' /* 全部 */) });

/** Bills stay while the papers are reviewed once more, or have run out. */
const hasPapers = () => DriverAuthStore.isDoAuth || VesselAuthStore.isDoAuth;

/** Says whether it is known what papers he has. A ship owner's bills go by his vessel, which may come after his own. */
async function learnPapers() {
  if (!(await learnCertification())) return false;
  const lacksVessel = ShipownerAuthStore.isDoAuth && !VesselAuthStore.isKnown;
  return !lacksVessel || VesselAuthStore.load();
}

/** The bill tab: the settlements of one payer or of all, by month, and what is still owed. A look only draws it. */
export class BillList extends LiveList<Bill, PayerAccountItem> {
  @observableRef private accessor payers: readonly PayerAccountItem[] = [];
  /** None while it is not known what this payer owes. */
  @observableRef private accessor totals: Partial<SettleTotals> | undefined;
  /** The latest load of a first page. What an earlier one brings of the total is dropped. */
  private latest: PagedRequest<PayerAccountItem> | undefined;

  constructor() {
    super({
      request: (asked) => (this.isRefreshing ? this.load(asked) : billsOf(asked)),
      period: 'thisMonth',
      keyOf: ({ jsId }) => jsId,
      // A node may have been the signing, which makes a bill.
      events: ['PerformTasks', 'newMessage', 'moneyMoved'],
    });
  }

  /** What the sheet offers. */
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

  /** The bills are those of one month, while the total above them is of all. */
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

  /** What that payer owes. */
  readonly openTotal = () => Actions.push('BillReceivablesDetails', { OrganizationCode: this.debtorId });

  readonly openBill = ({ jsId }: Bill) =>
    Actions.push('BillReceivablesDetails', { id: jsId, OrganizationCode: this.currentItem.payerId });

  private async load(asked: PagedRequest<PayerAccountItem>) {
    // Another payer or month brings no new payers; a reload may.
    const isReload = asked.filter === this.latest?.filter && asked.startTime === this.latest.startTime;
    this.latest = asked;
    // Without his papers nobody can say yet that he has no bills. Their coming reloads the list by itself.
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
