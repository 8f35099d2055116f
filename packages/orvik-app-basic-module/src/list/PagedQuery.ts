import { action, observable, observableRef, runInAction } from 'mobx';
import { BugsnagHelper } from '../BugsnagHelper';
import type { CommonListHandle, CommonListProps, FetchRequest } from './CommonList';
import { PaginationStatus } from './PagedList';

/** How many rows a list asks for at a time. No list fills a `whole` page, so no second one is asked for. */
export const PageSize = { short: 10, usual: 20, whole: Number.MAX_SAFE_INTEGER } as const;

/** Everything that the request for one page is made of. */
export interface PageAsked<Filter> extends Pick<FetchRequest<unknown>, 'startTime' | 'endTime' | 'isManualOperation'> {
  skipCount: number;
  maxResultCount: number;
  filter: Partial<Filter>;
}

export interface PagedQueryOptions<Row, Filter> {
  request(page: PageAsked<Filter>): Promise<{ items?: readonly Row[] | null; totalCount?: number } | null | undefined>;
  /** The usual one unless said otherwise. */
  pageSize?: number;
  /** The filter at the start. */
  filter?: Partial<Filter>;
}

/** What one server list differs in from the others. It feeds a list: `<CommonList {...query.listProps} />`. */
export class PagedQuery<Row, Filter = object> {
  @observableRef accessor filter: Partial<Filter>;
  /** The length of the whole list by the latest answer, for a badge. */
  @observable accessor totalCount = 0;
  @observable accessor isAtTop = true;
  /** The list that it feeds, while that is shown. */
  list: CommonListHandle<Row> | null = null;
  private asked = 0;

  constructor(private readonly options: PagedQueryOptions<Row, Filter>) {
    this.filter = options.filter ?? {};
  }

  readonly listProps: Pick<CommonListProps<Row>, 'ref' | 'onFetch' | 'inputDate' | 'dataCallBack' | 'topCallBack'> = {
    ref: action((list) => {
      this.list = list;
      this.isAtTop = true;
    }),
    topCallBack: action((isAtTop) => {
      this.isAtTop = isAtTop;
    }),
    onFetch: (request) => void this.fetch(request),
    // Like the filter, the days that the driver has chosen are there again when the list is drawn anew.
    dataCallBack: (dates) => {
      this.listProps.inputDate = dates;
    },
  };

  readonly refresh = () => this.list?.onRefresh();

  /** Changes some fields of the filter and shows the list from its start. */
  @action setFilter(changes: Partial<Filter>) {
    this.filter = { ...this.filter, ...changes };
    this.list?.scrollToFrist();
    this.refresh();
  }

  /** For a filter under which the rows that are shown would be misread: they go at once, not when the answer comes. */
  switchTo(changes: Partial<Filter>) {
    this.list?.updateRows([], PaginationStatus.firstLoad);
    this.setFilter(changes);
  }

  private async fetch({ page, successCallback, failureCallback, ...circumstances }: FetchRequest<Row>) {
    const { request, pageSize = PageSize.usual } = this.options;
    const number = ++this.asked;
    try {
      const paging = { skipCount: page * pageSize, maxResultCount: pageSize };
      const answer = await request({ ...circumstances, ...paging, filter: this.filter });
      // A server may leave out a list that is empty. With rows that it counts but does not send, something is wrong.
      if (!answer || (!answer.items && answer.totalCount)) return failureCallback();
      if (number === this.asked) runInAction(() => (this.totalCount = answer.totalCount ?? 0));
      successCallback(answer.items, pageSize);
    } catch (reason) {
      // The driver has been told of a refused request already; only a fault of ours is an error object.
      if (reason instanceof Error) BugsnagHelper.notify(reason);
      failureCallback();
    }
  }
}
