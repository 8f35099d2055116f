import { action, actionBound, observable, observableRef } from 'mobx';
import { Failure } from '../Failure';
import type { DateRange } from '../hostScenes';
import { type Period, periods } from './periods';

/** How many rows a list asks for at a time. No list fills a `whole` page, so no second one is asked for. */
export const PageSize = { short: 10, usual: 20, whole: Number.MAX_SAFE_INTEGER } as const;

/** What narrows a list; `key` is what the driver has searched for. */
type FilterOf<Filter> = Partial<Filter> & { key?: string };

/** Everything that the request for one page is made of. */
export interface PagedRequest<Filter = object> extends DateRange {
  skipCount: number;
  maxResultCount: number;
  filter: FilterOf<Filter>;
  /** The driver has pulled or scrolled. */
  isManualOperation: boolean;
}

interface PageAnswer<Row> {
  items?: readonly Row[] | null;
  totalCount?: number;
  /** Without it, fewer rows than were asked for make a page the last, unless more are counted. */
  hasMore?: boolean;
}

export interface PagedQueryOptions<Row, Filter> {
  request(asked: PagedRequest<Filter>): Promise<PageAnswer<Row> | null | undefined>;
  /** The usual one unless said otherwise. */
  pageSize?: number;
  /** The filter at the start. */
  filter?: FilterOf<Filter>;
  /** Lets the driver choose the days of the list. */
  period?: Period;
  /** Tells the rows apart where their `id` does not, or where they have none. */
  keyOf?(row: Row): RowKey;
  /** Two rows may have one key and be different all the same, like equal parts of a payment. */
  hasTwins?: boolean;
}

/** Rows without a key count as different rows. */
type RowKey = string | number | null | undefined;

/**
 * A list of the platform's: its rows, what narrows it, and when which page is asked for. `CommonList` draws it. Answers
 * may come late and in any order.
 */
export class PagedQuery<Row, Filter = object> {
  @observableRef accessor rows: readonly Row[] = [];
  @observableRef accessor filter: FilterOf<Filter>;
  /** The length of the whole list by the latest answer, for a badge. */
  @observable accessor totalCount = 0;
  /** How many pages have come; none while nothing is known of the list. */
  @observable accessor pages = 0;
  @observable accessor hasMore = false;
  /** The latest page, when it has not come. They count from 0. */
  @observable accessor failedPage: number | undefined;
  @observable accessor isAtTop = true;
  /** The days of the rows that are shown, and so of each further page, even after midnight. */
  @observableRef accessor days: DateRange;
  /** The one request whose answer still counts; any other has been overtaken. */
  @observableRef private accessor awaited: PagedRequest<Filter> | undefined;
  private currentDays = this.usualDays;
  private isStarted = false;

  constructor(private readonly options: PagedQueryOptions<Row, Filter>) {
    this.filter = options.filter ?? {};
    this.days = this.currentDays();
  }

  get isRefreshing() {
    return this.awaited?.skipCount === 0;
  }

  /** A further page is on its way. */
  get isPaging() {
    return this.awaited !== undefined && !this.isRefreshing;
  }

  /** The driver has pulled for it, or he sees nothing but the indicator. */
  get isRefreshAwaited() {
    return this.isRefreshing && (this.awaited?.isManualOperation || this.rows.length === 0);
  }

  /** Whether the answer to this request still counts. */
  isAwaited(asked: PagedRequest<Filter>) {
    return asked === this.awaited;
  }

  get period() {
    return this.options.period;
  }

  /** Today is among the days of the rows, or with `thisMonth` they are those of the present month. */
  get reachesPresent() {
    return this.days.endTime === this.usualDays().endTime;
  }

  keyOf(row: Row): RowKey {
    return (this.options.keyOf ? this.options.keyOf(row) : (row as { id?: RowKey } | null)?.id) || undefined;
  }

  /** Starts the list with its page. After the returned function is called, nothing is requested any more. */
  @action start() {
    this.isStarted = true;
    this.isAtTop = true;
    this.clear();
    this.refresh();
    return action(() => {
      this.isStarted = false;
      this.awaited = undefined;
    });
  }

  /** Asks for the first page again. The rows stay until it has come. */
  readonly refresh = () => this.ask(0, false);

  @actionBound pull() {
    this.ask(0, true);
  }

  /**
   * Called when the end of the rows comes into sight. A failed page is not requested again here but by `tryAgain`:
   * otherwise the requests would never end.
   */
  @actionBound reachEnd() {
    if (this.hasMore && !this.awaited && this.failedPage === undefined) this.ask(this.pages, true);
  }

  /**
   * Requests a failed further page again. A failed first page waits for `retry` or a refresh: it would move the rows.
   */
  @actionBound tryAgain() {
    if (this.failedPage) this.ask(this.failedPage, true);
  }

  /** Asks for whichever page has failed. */
  @actionBound retry() {
    if (this.failedPage !== undefined) this.ask(this.failedPage, true);
  }

  readonly search = (key: string) => this.setFilter({ key } as FilterOf<Filter>);

  /** Changes some fields of the filter and shows the list from its start. */
  @action setFilter(changes: FilterOf<Filter>) {
    this.isAtTop = true;
    this.filter = { ...this.filter, ...changes };
    this.refresh();
  }

  /** For a filter under which the rows that are shown would be misread: they go at once, not when the answer comes. */
  @action clearAndFilter(changes: FilterOf<Filter>) {
    this.clear();
    this.setFilter(changes);
  }

  /**
   * Shows other days; the old rows go at once. If the chosen days reach the present, their end moves on with it, also
   * in a client that stays open overnight. An earlier end stays.
   */
  @actionBound chooseDays(days: DateRange) {
    const { startTime, endTime } = this.usualDays();
    if (days.endTime !== endTime) this.currentDays = () => days;
    else if (days.startTime === startTime) this.currentDays = this.usualDays;
    else this.currentDays = () => ({ ...days, endTime: this.usualDays().endTime });
    this.clear();
    this.refresh();
  }

  /**
   * Shows these rows as the whole list. The answer to a request for a further page does not belong to them any more.
   */
  @action setRows(rows: readonly Row[]) {
    if (!this.isRefreshing) this.awaited = undefined;
    this.rows = rows;
    this.pages = 1;
    this.hasMore = false;
    this.failedPage = undefined;
  }

  /** Shows what has become of a row; paging goes on where it was. */
  @action replaceRow(row: Row, changed: Row) {
    this.rows = this.rows.map((one) => (one === row ? changed : one));
  }

  /** At each movement. */
  @action noteScroll(isAtTop: boolean) {
    this.isAtTop = isAtTop;
  }

  /**
   * Whether another page follows after this many. A page may be short because the platform has sent some rows empty.
   * But a page without any rows is the last one, whatever `totalCount` says.
   */
  protected isFollowed({ items, totalCount }: PageAnswer<Row>, pages: number) {
    const { length } = items ?? [];
    return length >= this.pageSize || (length > 0 && Number(totalCount) > pages * this.pageSize);
  }

  private get pageSize() {
    return this.options.pageSize ?? PageSize.usual;
  }

  private usualDays() {
    return periods[this.period ?? 'threeMonths']();
  }

  private clear() {
    // An empty list keeps its array, so that nothing is drawn again.
    this.setRows(this.rows.length > 0 ? [] : this.rows);
    this.pages = 0;
  }

  @action private ask(page: number, isManualOperation: boolean) {
    if (!this.isStarted) return;
    if (page === 0) this.days = this.currentDays();
    this.awaited = {
      ...this.days,
      skipCount: page * this.pageSize,
      maxResultCount: this.pageSize,
      filter: this.filter,
      isManualOperation,
    };
    this.failedPage = undefined;
    void this.fetchPage(page, this.awaited);
  }

  private async fetchPage(page: number, asked: PagedRequest<Filter>) {
    const answer = await this.answerTo(asked);
    const loss = this.totalCount - (answer?.totalCount || this.totalCount);
    const movedUp = page > 0 && loss > 0 ? await this.findMovedUp(asked, loss) : [];
    if (!this.isAwaited(asked)) return;
    if (answer && movedUp) this.takePage(page, answer, movedUp);
    else this.takeFailure(page);
  }

  /**
   * When rows have left the list, as many others have moved up, out of the requested page into earlier ones. So the
   * earlier pages are requested again, back to one with a row that is already shown.
   */
  private async findMovedUp(asked: PagedRequest<Filter>, loss: number) {
    const pages: (readonly Row[])[] = [];
    const first = Math.max(0, asked.skipCount - loss);
    const isReached = (rows: readonly Row[]) => this.unseen(rows).length < rows.length;
    if (!this.rows.some((row) => this.keyOf(row))) return pages;
    for (let { skipCount } = asked; skipCount > first && !pages.some(isReached); ) {
      skipCount -= this.pageSize;
      const answer = this.isAwaited(asked) && (await this.answerTo({ ...asked, skipCount }));
      if (!answer) return undefined;
      pages.unshift(answer.items ?? []);
    }
    return pages;
  }

  private async answerTo(asked: PagedRequest<Filter>) {
    try {
      const answer = await this.options.request(asked);
      // A server may leave out a page that is empty. With rows that it counts but does not send, something is wrong.
      const isSound = answer?.items ? Array.isArray(answer.items) : !(Number(answer?.totalCount) > asked.skipCount);
      return isSound ? answer : undefined;
    } catch (reason) {
      Failure.tell(reason);
      return undefined;
    }
  }

  @action private takePage(page: number, answer: PageAnswer<Row>, movedUp: readonly (readonly Row[])[]) {
    const { items, totalCount, hasMore } = answer;
    const rows = items ?? [];
    this.awaited = undefined;
    if (page === 0) this.rows = this.keepUnchanged(rows);
    else {
      for (const part of movedUp) this.rows = [...this.rows, ...this.unseen(part)];
      // A twin looks like a row that has come again. But no more rows come again than the list has grown by.
      const cameAgain = this.options.hasTwins ? (totalCount ?? 0) - this.totalCount : rows.length;
      this.rows = [...this.rows, ...this.unseen(rows, cameAgain)];
    }
    this.pages = page + 1;
    this.hasMore = hasMore ?? this.isFollowed(answer, this.pages);
    // A later page need not be counted.
    if (page === 0 || totalCount) this.totalCount = totalCount ?? 0;
  }

  /** Rows that have come as they were stay the same objects, so that they are not drawn again. */
  private keepUnchanged(rows: readonly Row[]) {
    const shown = new Map(this.rows.map((row) => [JSON.stringify(row), row]));
    const kept = rows.map((row) => {
      const content = JSON.stringify(row);
      const before = shown.get(content) ?? row;
      // Another row with this content is its twin, and stays an object of its own.
      shown.delete(content);
      return before;
    });
    const isSame = kept.length === this.rows.length && kept.every((row, position) => row === this.rows[position]);
    return isSame ? this.rows : kept;
  }

  /**
   * The rows that are not shown yet. A new row on top pushes a shown one onto the next page, so that it comes again.
   */
  private unseen(rows: readonly Row[], cameAgain = rows.length) {
    const shown = new Map<RowKey, number>();
    for (const key of this.rows.map((row) => this.keyOf(row))) shown.set(key, (shown.get(key) ?? 0) + 1);
    shown.delete(undefined);
    return rows.filter((row, position) => {
      const key = this.keyOf(row);
      const count = shown.get(key);
      if (!count || position >= cameAgain) return true;
      shown.set(key, count - 1);
      return false;
    });
  }

  @action private takeFailure(page: number) {
    this.awaited = undefined;
    this.failedPage = page;
    if (page > 0) return;
    // The rows that are left may be those of another filter: no page is added to them.
    this.hasMore = false;
    if (this.rows.length === 0) this.pages = 0;
  }
}
