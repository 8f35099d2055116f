import { action, observable, observableRef, runInAction } from 'mobx';
import { BugsnagHelper } from '../BugsnagHelper';
import type { CommonListHandle, FetchRequest } from './CommonList';

/** Everything that the request for one page is made of. */
export interface PageAsked<Filter> extends Pick<FetchRequest<unknown>, 'startTime' | 'endTime' | 'isManualOperation'> {
  skipCount: number;
  maxResultCount: number;
  filter: Partial<Filter>;
}

export interface PagedQueryOptions<Row, Filter> {
  request(page: PageAsked<Filter>): Promise<{ items?: readonly Row[] | null; totalCount?: number } | null | undefined>;
  /** 20 unless said otherwise. */
  pageSize?: number;
  /** The filter at the start. */
  filter?: Partial<Filter>;
}

/** What one server list differs in from the others. It feeds a list: `<CommonList {...query.listProps} />`. */
export class PagedQuery<Row, Filter = object> {
  @observableRef accessor filter: Partial<Filter>;
  /** The length of the whole list by the latest answer, for a badge. */
  @observable accessor totalCount = 0;
  /** The list that it feeds, while that is shown. */
  list: CommonListHandle<Row> | null = null;
  private asked = 0;

  constructor(private readonly options: PagedQueryOptions<Row, Filter>) {
    this.filter = options.filter ?? {};
  }

  readonly listProps = {
    ref: (list: CommonListHandle<Row> | null) => {
      this.list = list;
    },
    onFetch: (request: FetchRequest<Row>) => void this.fetch(request),
  };

  readonly refresh = () => this.list?.onRefresh();

  /** Changes some fields of the filter and shows the list from its start. */
  @action setFilter(changes: Partial<Filter>) {
    this.filter = { ...this.filter, ...changes };
    this.list?.scrollToFrist();
    this.refresh();
  }

  private async fetch({ page, successCallback, failureCallback, ...circumstances }: FetchRequest<Row>) {
    const { request, pageSize = 20 } = this.options;
    const number = ++this.asked;
    try {
      const paging = { skipCount: page * pageSize, maxResultCount: pageSize };
      const answer = await request({ ...circumstances, ...paging, filter: this.filter });
      if (!answer?.items) return failureCallback();
      if (number === this.asked) runInAction(() => (this.totalCount = answer.totalCount ?? 0));
      successCallback(answer.items, pageSize);
    } catch (reason) {
      // The driver has been told of a refused request already; only a fault of ours is an error object.
      if (reason instanceof Error) BugsnagHelper.notify(reason);
      failureCallback();
    }
  }
}
