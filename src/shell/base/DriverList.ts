import { ApiTokenService } from 'orvik-app-basic-module';
import { type PageAsked, PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import type { AppEventName } from './events';
import { keepFresh } from './reloads';
import type { Place } from './seen';

export interface Search {
  key: string;
}

interface DriverListOptions<Row> {
  request(asked: PageAsked<Search>): Promise<{ items?: readonly Row[] | null } | undefined>;
  pageSize?: number;
  /** What may have changed the list, beside a login. */
  events?: readonly AppEventName[];
}

/** A list of the driver's own records: what is asked for, and when it is asked for again. A look only draws it. */
export class DriverList<Row> {
  readonly query: PagedQuery<Row, Search>;
  private readonly events: readonly AppEventName[];

  constructor({ request, pageSize = PageSize.short, events = [] }: DriverListOptions<Row>) {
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
