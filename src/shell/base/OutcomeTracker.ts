import { Failure } from 'orvik-app-basic-module';
import { session } from './session';

export interface OutcomeOptions<Result> {
  /** Asks the platform; gives nothing as long as that does not know. */
  ask(): Promise<Result | undefined>;
  /** In ms from the start. The platform is asked a last time then. */
  deadline: number;
  /** In ms between two askings; without it only the deadline asks. */
  interval?: number;
  /** Once. A result that comes after `onUnknown` is still told. */
  onResult(result: Result): void;
  /** The last asking has ended, and there is no result. */
  onUnknown(): void;
}

/**
 * Awaits what the platform settles later, such as a grab or a payment: by a push or by asking, whichever is first.
 * Make it before the request goes out, since the push may overtake the answer. It ends with its session.
 */
export class OutcomeTracker<Result> {
  private readonly session = session.current;
  private isSettled = false;
  private waiting: Promise<void> | undefined;
  private endWaiting = () => {};

  constructor(private readonly options: OutcomeOptions<Result>) {}

  get isAwaited() {
    return !this.isSettled && this.session === session.current;
  }

  /**
   * Call it when the platform has, or may have, the request. The promise ends with the waiting, with or without a
   * result. If `dealResponse` or `dealNoAnswer` returns it, the `RequestRunner` stays busy until then. After a wait
   * without result it may be called again.
   */
  async start() {
    if (!this.isAwaited) return;
    this.waiting ??= new Promise((end) => {
      this.endWaiting = end;
      this.askLater(this.options.deadline);
    });
    await this.waiting;
    this.waiting = undefined;
  }

  /** For a result that was pushed. */
  settle(result: Result) {
    if (!this.isAwaited) return;
    this.isSettled = true;
    this.endWaiting();
    this.options.onResult(result);
  }

  /** Each question is sent on time and does not wait for the one before, which may hang. */
  private askLater(timeLeft: number) {
    const pause = Math.min(this.options.interval ?? timeLeft, timeLeft);
    setTimeout(async () => {
      if (!this.isAwaited) return this.endWaiting();
      const isLast = pause === timeLeft;
      if (!isLast) this.askLater(timeLeft - pause);
      await this.ask();
      if (!isLast) return;
      this.endWaiting();
      if (this.isAwaited) this.options.onUnknown();
    }, pause);
  }

  private async ask() {
    try {
      const result = await this.options.ask();
      if (result !== undefined) this.settle(result);
    } catch (reason) {
      Failure.of(reason);
    }
  }
}
