import { action, computedStruct, observable, observableRef } from 'mobx';
import { withTimeout } from '@/utils/withTimeout';
import { RecordLoader } from './background';

/** In ms. After this time the driver may send without the renewed record: a bad network must not stop him. */
const PATIENCE = 5000;

/** A record that has not come: it is on its way, or the driver may ask again. */
export interface Missing {
  hasFailed: boolean;
  retry(): void;
}

interface NeededOptions<Result> {
  apply?: (result: Result) => void;
  /** An answer for which this is false counts as a failure. */
  isUsable?: (result: Result) => boolean;
}

/** What a page or a sheet must have of the platform before it can be used. After a failure the driver asks again. */
export class NeededRecord<Result> {
  @observableRef accessor value: Result | undefined;
  @observable private accessor state: 'asking' | 'failed' | 'there' | undefined;
  private readonly loader: RecordLoader<Result>;

  constructor(request: () => Promise<Result>, { apply, isUsable }: NeededOptions<Result> = {}) {
    const keep = action((result: Result) => {
      this.value = result;
      // In the same action as `value`, so that the page is drawn once for both.
      this.state = 'there';
      apply?.(result);
    });
    this.loader = new RecordLoader(request, keep, { isUsable, triesAgain: () => false });
  }

  /** Nothing once it is there. */
  @computedStruct get missing(): Missing | undefined {
    return this.state === 'there' ? undefined : { hasFailed: this.state === 'failed', retry: this.retry };
  }

  /** An answer that is on its way may be out of date, so another request follows it. */
  @action load() {
    this.state = 'asking';
    void this.loader.load().then(
      action((hasCome: boolean) => {
        if (!hasCome) this.state = 'failed';
      }),
    );
  }

  /** Call it before the whole record is sent back: otherwise what others have changed since would be undone. */
  renew() {
    return withTimeout(this.loader.load({ isQuiet: true }), PATIENCE, 'The record does not come.').catch(() => false);
  }

  private readonly retry = () => {
    if (this.state !== 'asking') this.load();
  };
}
