import { BugsnagHelper, TimeoutRetry } from 'orvik-app-basic-module';
import { session } from './session';

/** For what the client loads by itself. A failure changes nothing: the pipeline has told of it. */
export function inBackground<Result>(request: Promise<Result>, apply: (result: Result) => void) {
  request.then(apply).catch((reason) => {
    if (reason instanceof Error) BugsnagHelper.notify(reason);
  });
}

/**
 * Loads a driver's record: one request at a time, again after a failure without a reason, and never an answer
 * that belongs to an earlier session.
 */
export class RecordLoader<Result> {
  private running: { session: number; end: Promise<boolean> } | undefined;

  constructor(
    private readonly request: () => Promise<Result>,
    private readonly apply: (result: Result) => void,
  ) {}

  /** Joins a load that is running. Says whether the record came. */
  load(): Promise<boolean> {
    const current = session.current;
    if (this.running?.session === current) return this.running.end;
    const end = new Promise<boolean>((resolve) => {
      const finish = (worked: boolean) => {
        if (this.running?.session === current) this.running = undefined;
        resolve(worked);
      };
      TimeoutRetry.handleRetry({
        requestPromise: () => session.during(this.request()),
        callback: (result) => {
          this.apply(result);
          finish(true);
        },
        errorCallback: () => finish(false),
      });
    });
    this.running = { session: current, end };
    return end;
  }
}
