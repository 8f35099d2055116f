import { ApiTokenService } from 'orvik-app-basic-module';
import { PagedQuery, type PagedQueryOptions, PageSize } from 'orvik-app-basic-module/list';
import { cleanKeyword } from '@/utils/cleanInput';
import type { AppEventName } from './events';
import type { PagePlace } from './PagePlace';
import { keepFresh } from './reloads';
import { session } from './session';

interface LiveListOptions<Row, Filter> extends PagedQueryOptions<Row, Filter> {
  /** What may have changed the list, beside a login. */
  events?: readonly AppEventName[];
}

/** A list for drivers who are logged in. It is asked for again whenever it may have changed. */
export class LiveList<Row, Filter = object> extends PagedQuery<Row, Filter> {
  private readonly events: readonly AppEventName[];

  constructor({ request, events = [], ...options }: LiveListOptions<Row, Filter>) {
    super({
      pageSize: PageSize.short,
      ...options,
      // A guest gets an empty page here and no failure: a failure would leave the old rows standing.
      request: async (asked) => (ApiTokenService.getToken() ? session.during(request(asked)) : { items: [] }),
    });
    this.events = events;
  }

  override readonly search = (key: string) => this.setFilter({ ...this.filter, key: cleanKeyword(key) });

  /** Keeps the list up to date for as long as its page stands; gives what ends that. */
  watch(place: Pick<PagePlace, 'isVisible'>) {
    return keepFresh(place, this.events, this);
  }
}
