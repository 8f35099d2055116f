import { Failure } from 'orvik-app-basic-module';
import { session } from './session';

/** Seconds before each retry. They end: a request that the platform keeps refusing must not use up data for ever. */
const PAUSES = [3.5, 3.5, 10, 15, 30, 60, 120, 300];

/** For a request whose result is not essential. If it fails, the driver reads why, and nothing changes. */
export function inBackground<Result>(request: Promise<Result>, apply: (result: Result) => void) {
  request.then(apply).catch(Failure.tell);
}

interface LoaderOptions<Result> {
  /** The record is the same for everybody, as its endpoint says, too: a login or log-out does not concern it. */
  isPublic?: boolean;
  /** An answer for which this is false counts as a failure. */
  isUsable?: (result: Result) => boolean;
  /** Once this is false, a failure is not tried again: nobody shows the record any more, or the driver asks himself. */
  triesAgain?: () => boolean;
}

interface Caller {
  tell(hasCome: boolean): void;
  isQuiet: boolean;
}

/** The callers that wait for the next request, and the session in which they have asked. */
interface Line {
  session: number;
  waiting: Caller[];
}

/**
 * Loads a record that a store keeps. One request at a time, so no answer overtakes a newer one, and none of an
 * earlier session counts. What has not come is asked for again, less and less often and without further messages.
 */
export class RecordLoader<Result> {
  /** How to try again, for each loader that is at rest after a failure. */
  private static readonly missing = new Map<object, (anew: boolean) => void>();

  /** Retries all records that have not come. With `anew` their series of retries begins again, too. */
  static retryMissing({ anew = false } = {}) {
    for (const tryAgain of [...RecordLoader.missing.values()]) tryAgain(anew);
  }

  private line: Line | undefined;
  private failures = 0;
  private changes = 0;
  /** Why the record has not come. */
  private failure = new Failure('refused');
  private pause: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly request: () => Promise<Result>,
    private readonly apply: (result: Result) => void,
    private readonly options: LoaderOptions<Result> = {},
  ) {}

  /**
   * Says whether the next request brought the record. If one is running already, another follows it, because its answer
   * may be out of date. When a quiet request fails, the driver is not told.
   */
  load({ isQuiet = false } = {}) {
    // A quiet request is a retry itself, so the count of retries goes on.
    if (!isQuiet) this.failures = 0;
    return this.ask(isQuiet);
  }

  /** Like `load`, but fails when the record does not come, and leaves it to its caller to tell why. */
  async loadOrThrow() {
    this.failures = 0;
    if (!(await this.ask(true))) throw this.failure;
  }

  /** The driver has changed the record. The answer to an earlier request would undo that, so it counts as a failure. */
  ignorePendingAnswer() {
    this.changes++;
  }

  private get session() {
    return this.options.isPublic ? 0 : session.current;
  }

  private ask(isQuiet: boolean) {
    clearTimeout(this.pause);
    RecordLoader.missing.delete(this);
    return new Promise<boolean>((tell) => {
      const caller = { tell, isQuiet };
      if (this.line?.session === this.session) this.line.waiting.push(caller);
      else void this.serve({ session: this.session, waiting: [caller] });
    });
  }

  private async serve(line: Line) {
    this.line = line;
    let hasCome = false;
    while (line.waiting.length > 0) {
      const areQuiet = line.waiting.every((caller) => caller.isQuiet);
      // Callers of the same moment share a request. At a tab press the first is a quiet retry, so the request is quiet.
      await Promise.resolve();
      const served = line.waiting.splice(0);
      hasCome = line.session === this.session && (await this.send(line, areQuiet));
      for (const { tell } of served) tell(hasCome);
    }
    if (this.line !== line) return;
    this.line = undefined;
    if (!hasCome) this.tryLater(line);
  }

  private async send(line: Line, areQuiet: boolean) {
    this.failure = new Failure('refused');
    const { changes } = this;
    try {
      const result = await this.request();
      if (line.session !== this.session || changes !== this.changes) return false;
      if (this.options.isUsable?.(result) === false) return false;
      this.apply(result);
      return true;
    } catch (reason) {
      this.failure = Failure.of(reason);
      if (!areQuiet) this.failure.tell();
      return false;
    }
  }

  private tryLater(line: Line) {
    const tryAgain = (anew: boolean) => {
      if (anew) this.failures = 0;
      if (this.options.triesAgain?.() === false) RecordLoader.missing.delete(this);
      else if (line.session === this.session) void this.ask(true);
    };
    RecordLoader.missing.set(this, tryAgain);
    const seconds = PAUSES[this.failures++];
    if (seconds) this.pause = setTimeout(() => tryAgain(false), seconds * 1000);
  }
}
