import { action, actionBound, observable, observableRef } from 'mobx';

export const PaginationStatus = {
  /** Nothing has been answered yet. */
  firstLoad: 0,
  /** The last page was full: another may follow. */
  waiting: 1,
  /** Nothing more is fetched until the next refresh. */
  allLoaded: 2,
} as const;

export type PaginationStatus = (typeof PaginationStatus)[keyof typeof PaginationStatus];

/** Asks for one page. It is answered through one of its two callbacks. */
export interface PageRequest<Row> {
  /** Counts from 0. */
  page: number;
  /** Fewer rows than the page size make it the last page. */
  successCallback(rows: readonly Row[] | null | undefined, pageSize: number): void;
  failureCallback(ignored?: unknown): void;
  /** The driver has pulled or scrolled. */
  isManualOperation: boolean;
}

/** The rules of a list that is loaded page by page. Answers may come late and in any order. */
export class PagedList<Row> {
  @observableRef accessor rows: readonly Row[] = [];
  /** The last page that has arrived. */
  @observable accessor page = 0;
  @observable accessor status: PaginationStatus | undefined = PaginationStatus.firstLoad;
  @observable accessor isRefreshing = true;
  /** The latest page, when it has not come. */
  @observable accessor failedPage: number | undefined;
  /** Counts how often the owner has handed in rows: it may have changed them in place. */
  @observable accessor edits = 0;
  /** The one request whose answer still counts; any other has been overtaken. */
  private awaited: PageRequest<Row> | undefined;

  constructor(private readonly fetch: (request: PageRequest<Row>) => void) {}

  /** Asks for the first page again. The rows stay until it has come. */
  @action refresh(isManualOperation = false) {
    this.page = 0;
    this.isRefreshing = true;
    this.failedPage = undefined;
    this.ask(0, isManualOperation);
  }

  /** The end of the rows has come into sight. A page that has failed waits for `tryAgain`, or it would never rest. */
  @actionBound reachEnd() {
    if (this.status !== PaginationStatus.waiting || this.awaited || this.failedPage) return;
    this.ask(this.page + 1, true);
  }

  /** Asks for a next page that has failed. The first one would move the rows, so it waits for `retry` or a refresh. */
  @actionBound tryAgain() {
    if (!this.failedPage) return;
    this.failedPage = undefined;
    this.reachEnd();
  }

  /** Asks for whichever page has failed. */
  @actionBound retry() {
    if (this.failedPage === 0) this.refresh(true);
    else this.tryAgain();
  }

  /** Shows the owner's changes to the rows; paging goes on where it was. */
  @action updateList(rows: readonly Row[]) {
    this.rows = [...rows];
    this.edits++;
  }

  /** Shows other rows altogether: a next page that is under way does not belong to them. */
  @action updateRows(rows?: readonly Row[] | null, status?: PaginationStatus) {
    this.updateList(rows ?? this.rows);
    this.status = status;
    this.isRefreshing = false;
    this.failedPage = undefined;
    if (this.awaited?.page) this.awaited = undefined;
  }

  /** No answer changes the list after this. */
  close() {
    this.awaited = undefined;
  }

  private ask(page: number, isManualOperation: boolean) {
    const ifAwaited = (take: () => void) => {
      if (this.awaited !== request) return;
      this.awaited = undefined;
      take();
    };
    const request: PageRequest<Row> = {
      page,
      isManualOperation,
      successCallback: (rows, pageSize) => ifAwaited(() => this.takePage(page, rows ?? [], pageSize)),
      failureCallback: () => ifAwaited(() => this.takeFailure(page)),
    };
    this.awaited = request;
    this.fetch(request);
  }

  @action private takePage(page: number, rows: readonly Row[], pageSize: number) {
    this.page = page;
    this.rows = page === 0 ? [...rows] : [...this.rows, ...rows];
    this.status = rows.length < pageSize ? PaginationStatus.allLoaded : PaginationStatus.waiting;
    this.isRefreshing = false;
  }

  @action private takeFailure(page: number) {
    this.isRefreshing = false;
    this.failedPage = page;
    // The rows that are left may be those of another filter: no page is added to them.
    if (page === 0) this.status = this.rows.length > 0 ? PaginationStatus.allLoaded : PaginationStatus.firstLoad;
  }
}
