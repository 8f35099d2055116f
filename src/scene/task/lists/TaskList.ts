import { ApiTokenService } from 'orvik-app-basic-module';
import { type PageAsked, PagedQuery } from 'orvik-app-basic-module/list';
import type { AppEventName } from '../../../shell/base/events';
import { keepFresh } from '../../../shell/base/reloads';
import type { Place } from '../../../shell/base/seen';
import type { Search } from '../../../stores/waybill/EntrustStore';
import { CommonUtils } from '../../../utils/CommonUtils';

interface TaskListOptions<Row> {
  request(asked: PageAsked<Search>): Promise<{ items?: readonly Row[] | null } | undefined>;
  pageSize?: number;
  /** What may have changed the list, beside a login. */
  events: readonly AppEventName[];
}

/** One list of the task tab: what is asked for, and when it is asked for again. A look only draws it. */
export class TaskList<Row> {
  readonly query: PagedQuery<Row, Search>;
  private readonly events: readonly AppEventName[];

  constructor({ request, pageSize = CommonUtils.PAGE_SIZE_TEN, events }: TaskListOptions<Row>) {
    this.events = events;
    this.query = new PagedQuery({
      pageSize,
      // An empty page and no failure, which would leave the rows standing.
      request: async (asked) => (ApiTokenService.getToken() ? request(asked) : { items: [] }),
    });
  }

  readonly refresh = () => this.query.refresh();

  readonly search = (key: string) => this.query.setFilter({ key });

  /** Keeps the list up to date for as long as its page stands; gives what ends that. */
  watch(place: Pick<Place, 'isSeen'>) {
    return keepFresh(place, this.events, this.query);
  }
}
