import { action, autorun, observableRef } from 'mobx';
import { BugsnagHelper, Failure, type LoadingToast, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import { isUnanswered } from '@/net/replies';
import { watchNavigation } from './navigation';
import { session } from './session';

/** A request and what to do with its answer, as a store hands them to a button. */
export interface RequestPair<Result = unknown> {
  /** Sends the request. A question that must be asked first goes through `beforeSending`. */
  requestPromise: () => Promise<Result>;
  /**
   * Runs also when the page has closed meanwhile, so it must not close whatever is on top by then. When it gives a
   * promise, the request counts as running until that has ended.
   */
  dealResponse(result: Result): unknown;
  /**
   * For a request that must not be carried out twice. When its answer is lost, this asks the platform whether it was
   * carried out, and tells the driver. It fails as `undone` if he may send it again. After any other failure his next
   * press only asks again. `refusal` is set if the platform has refused, but may have carried it out.
   */
  dealNoAnswer?(refusal?: string): Promise<unknown>;
  /**
   * Needed where one runner sends for several things, such as two bank cards, or to accept a waybill and to cancel it.
   * An unclear result of one then does not hold up the others.
   */
  doubtKey?: string;
  /**
   * Runs after a refusal. Mostly somebody else was quicker, so it shows the driver the present state. `hasGone`: the
   * platform has no such record any more, or none for him. He has been told, and the pages about it should close.
   */
  dealRefusal?(hasGone: boolean, failure: Failure): void;
  /** Whether this record has gone. For a request that names several: the platform does not say which one it lacks. */
  hasGone?(): Promise<boolean>;
  /** What the driver reads when the record is gone. For a waybill there is a text already. */
  goneText?: string;
  /** For a request that changes nothing: false once its answer is to be dropped. */
  isWanted?(): boolean;
  /** What the driver reads while the request runs: only where he has pressed, and as long as its answer is wanted. */
  loading?: string;
}

export interface RunOptions {
  /** Hears of every failure. It answers true when the rows of a form say what is wrong; otherwise a message does. */
  dealCatch?: (failure: Failure) => unknown;
}

/** The one way to send something for the driver: one request at a time, and always ready for the next. */
export class RequestRunner {
  /** What is being sent, or asked after. */
  @observableRef accessor running: RequestPair | undefined;
  /** Hides the loading text while the request goes on, for a driver who already knows the result. */
  hideLoading = () => {};
  /** By `doubtKey`: the requests of which nobody knows yet whether the platform has carried them out. */
  private readonly doubts = new Map<string | undefined, RequestPair>();

  get isRunning() {
    return this.running !== undefined;
  }

  /** The request of which nobody knows whether the platform has carried it out. The next press only asks about that. */
  inDoubt(doubtKey?: string) {
    return this.doubts.get(doubtKey);
  }

  /**
   * Does what the next press would do: asks the platform about the request in doubt. Gives nothing when there is none.
   */
  checkDoubt() {
    return this.inDoubt() && this.run(() => undefined);
  }

  /** The getter gives nothing when its checks refuse what the driver entered. Says whether an answer was handled. */
  async run<Result>(getPair: () => RequestPair<Result> | undefined, { dealCatch }: RunOptions = {}) {
    if (this.isRunning) return false;
    const hasGoneOn = watchNavigation();
    let pair: RequestPair | undefined;
    try {
      const next = getPair();
      const inDoubt = this.inDoubt(next?.doubtKey);
      pair = inDoubt ?? next;
      if (!pair) return false;
      const isAnswered = await this.whileBusy(pair, hasGoneOn, inDoubt ? this.clearUp : this.send);
      // The driver may have entered something else since the request was sent.
      if (inDoubt) sayToCheck();
      return isAnswered;
    } catch (reason) {
      const failure = Failure.of(reason).tell();
      if (pair?.isWanted?.() === false) return false;
      let isOnRows = false;
      BugsnagHelper.attempt(() => {
        isOnRows = dealCatch?.(failure) === true && !hasGoneOn();
      });
      if (!isOnRows) explainFailure(failure);
      return false;
    }
  }

  private async whileBusy(pair: RequestPair, hasGoneOn: () => boolean, step: (pair: RequestPair) => Promise<boolean>) {
    this.setRunning(pair);
    this.hideLoading = showLoading(pair, hasGoneOn);
    try {
      return await step.call(this, pair);
    } finally {
      this.hideLoading();
      this.setRunning(undefined);
    }
  }

  private async send(pair: RequestPair) {
    const asked = session.current;
    let result: unknown;
    try {
      result = await session.during(pair.requestPromise());
    } catch (reason) {
      const failure = Failure.of(reason);
      if (isUnanswered(failure) && pair.dealNoAnswer) {
        // Reported but not shown: "timed out, please try again" may be the wrong advice here.
        failure.report();
        return this.clearUp(pair, failure.why === 'doubtful' ? failure.words : undefined);
      }
      if (!isUnanswered(failure)) await followRefusal(pair, failure, asked);
      throw failure;
    }
    if (pair.isWanted?.() === false) return false;
    try {
      await pair.dealResponse(result);
    } catch (reason) {
      const failure = Failure.of(reason);
      if (!pair.dealNoAnswer || failure.why !== 'fault' || asked !== session.current) throw failure;
      // The platform has carried it out, and a fault of ours does not undo that.
      return this.clearUp(pair);
    }
    return true;
  }

  private async clearUp(pair: RequestPair, refusal?: string) {
    const asked = session.current;
    this.doubts.delete(pair.doubtKey);
    try {
      await pair.dealNoAnswer?.(refusal);
    } catch (reason) {
      if (Failure.is(reason, 'undone')) throw reason;
      // The message is about this question, not about what the driver has sent.
      Failure.of(reason).report();
      if (asked !== session.current) throw new Failure('dropped');
      this.doubts.set(pair.doubtKey, pair);
      throw sayNotKnown();
    }
    return false;
  }

  @action private setRunning(pair: RequestPair | undefined) {
    this.running = pair;
  }
}

/** Shows the loading text whenever the driver is to read it, until the returned function is called. */
function showLoading(pair: RequestPair, hasGoneOn: () => boolean) {
  let toast: LoadingToast | undefined;
  const stopWatching = autorun(() => {
    toast?.hide();
    toast = pair.loading && !hasGoneOn() && pair.isWanted?.() !== false ? Toast.loading(pair.loading) : undefined;
  });
  return () => {
    stopWatching();
    toast?.hide();
  };
}

/** Says what was refused, and lets the pages show how things stand; but nobody waits for that after a log-out. */
async function followRefusal(pair: RequestPair, failure: Failure, asked: number) {
  if (!pair.dealRefusal) return;
  const hasGone = failure.why === 'gone' && (await isKnownToHaveGone(pair));
  if (asked !== session.current) return;
  if (hasGone) failure.tell(pair.goneText ?? t('labels.noSuchWaybill' /* 运单不存在 */));
  else if (failure.why === 'refused') failure.tell(t('labels.notSubmitted' /* 尚未提交成功，请重试 */));
  pair.dealRefusal(hasGone, failure);
}

/** False also when the platform cannot say whether the record has gone. */
const isKnownToHaveGone = async ({ hasGone }: RequestPair) =>
  !hasGone || (await session.during(hasGone()).catch(Failure.tell)) === true;

/**
 * For a question that a `requestPromise` must ask before it sends. If only the question fails, nothing has been sent
 * and nothing is in doubt. After a log-out meanwhile nothing is sent either.
 */
export const beforeSending = <Answer>(question: Promise<Answer>) =>
  session.during(question).catch((reason) => {
    if (!isUnanswered(reason)) throw reason;
    const { told } = reason.tell(t('labels.notSubmitted' /* 尚未提交成功，请重试 */));
    throw Object.assign(new Failure('refused'), { told });
  });

/** The platform has not done it, and has not said why: the driver may send it again. */
export const sayNotSubmitted = () => new Failure('undone').tell(t('labels.notSubmitted' /* 尚未提交成功，请重试 */));

/** Beside a success: what was sent may differ from what the driver has entered since. */
export const sayToCheck = () => Toast.fail(t('labels.checkSubmitted' /* 请核对已提交的内容 */));

/** Nobody can say whether the platform has done it. */
export const sayNotKnown = () =>
  new Failure('unanswered').tell(t('labels.submitNotKnown' /* 网络不佳，暂时无法确认是否已提交，请稍后再点一次 */));

/**
 * For a lost answer to a change of the password: the platform can't be asked which one is valid, and the driver must
 * not rely on the old one.
 */
export const sayPasswordNotKnown = async () =>
  Toast.fail(t('labels.payPwdNotKnown' /* 网络不佳，无法确认新密码是否已生效 */));

/** The last step of a `dealNoAnswer`, which has found out whether the platform has done it. */
export function finishOrFail(isDone: unknown, finish: () => unknown, sayUndone = sayNotSubmitted) {
  if (!isDone) throw sayUndone();
  return finish();
}

/** What he reads when neither the platform nor anybody else has said what is wrong. */
const ownWords: Partial<Record<Failure['why'], TextKey>> = {
  gone: 'appDriverHint:toast.api_def187' /* 数据不存在 */,
  fault: 'appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */,
};

/** Tells the driver what he has yet to read. */
export function explainFailure(failure: Failure, text = ownWords[failure.why]) {
  const [first] = failure.faults;
  failure.tell(first?.errorMessage ?? (text && t(text)));
}

/** Shows the platform's reason, and after it this text, which says what has failed. */
export function tellWithReason(failure: Failure, text: string) {
  failure.tell(failure.faults[0]?.errorMessage ?? text);
  if (failure.told) Toast.fail(text);
}

/** For the `catch` of a request: tells the driver this, unless he has read why it has failed. */
export const orSay = (text: TextKey) => (reason: unknown) => {
  const failure = Failure.of(reason);
  explainFailure(failure, text);
  throw failure;
};

/** Like `orSay`, for a request that changes something: without an answer it need not have failed. */
export const orSayRefused = (text: TextKey) => (reason: unknown) =>
  isUnanswered(reason) ? Promise.reject(reason) : orSay(text)(reason);
