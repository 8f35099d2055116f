import { action, observableRef } from 'mobx';
import { BugsnagHelper, type LoadingToast, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { ValidationError } from '@/model/api';
import { isDoubtful, isGone, isUnanswered } from '@/net/replies';
import { session } from './session';

/** A request and what to do with its answer, as a store hands them to a button. */
export interface RequestPair<Result = unknown> {
  requestPromise: () => Promise<Result>;
  /**
   * Runs also when the page has gone meanwhile, so it leaves the closing to the page. When it gives a promise, the
   * request counts as running until that has ended.
   */
  dealResponse(result: Result): unknown;
  /**
   * For what must not be done twice. After no answer it asks the platform how things stand, and tells the driver.
   * As long as that fails too, the next press asks again and sends nothing. It gets the platform's words of a refusal
   * that is in doubt.
   */
  dealNoAnswer?(refusal?: string): Promise<unknown>;
  /**
   * Mostly things have moved on elsewhere, and the driver should see how they stand. When the platform has no such
   * record any more, or none for him, he has been told, and the pages about it are of no more use.
   */
  dealRefusal?(hasGone: boolean): void;
  /** For a request that names several records: the platform's "no such record" does not say which one it means. */
  hasGone?(): Promise<boolean>;
  /** What he reads when the platform has no such record any more. Mostly that is a waybill. */
  goneText?: string;
  /** For a request that changes nothing: false once its answer is to be dropped. */
  isWanted?(): boolean;
  /** What the driver reads while the request runs. */
  loading?: string;
}

export interface RunOptions {
  /**
   * Hears of every failure: a list of fields at fault, an empty list, a text or an exception. It answers true when it
   * has shown the fields at fault; otherwise the first of them becomes a message.
   */
  dealCatch?: (reason: unknown) => unknown;
  /** False once the page has closed: then no row can show a field at fault. */
  isOpen?: () => boolean;
}

/** The one way to send something for the driver: one request at a time, and always ready for the next. */
export class RequestRunner {
  /** What is being sent, or asked after. */
  @observableRef accessor running: RequestPair | undefined;
  private loading: LoadingToast | undefined;
  /** The request of which nobody knows yet whether the platform has carried it out. */
  private doubt: { pair: RequestPair; session: number } | undefined;

  get isRunning() {
    return this.running !== undefined;
  }

  /** The getter gives nothing when its checks refuse what the driver entered. Says whether an answer was handled. */
  async run<Result>(
    getPair: () => RequestPair<Result> | undefined,
    { dealCatch, isOpen = () => true }: RunOptions = {},
  ) {
    if (this.isRunning) return false;
    const inDoubt = this.doubt?.session === session.current ? this.doubt.pair : undefined;
    let pair: RequestPair | undefined;
    try {
      pair = inDoubt ?? getPair();
      if (!pair) return false;
      return await this.whileBusy(pair, inDoubt ? this.clearUp : this.send);
    } catch (reason) {
      if (reason instanceof Error) BugsnagHelper.notify(reason);
      if (pair?.isWanted?.() !== false) explainFailure(reason, () => dealCatch?.(reason) === true && isOpen());
      return false;
    }
  }

  /** For a page that closes before the answer: its loading toast must not stay over the next one. */
  hideLoading() {
    this.loading?.hide();
  }

  private async whileBusy(pair: RequestPair, step: (pair: RequestPair) => Promise<boolean>) {
    this.setRunning(pair);
    if (pair.loading) this.loading = Toast.loading(pair.loading);
    try {
      return await step.call(this, pair);
    } finally {
      this.hideLoading();
      this.setRunning(undefined);
    }
  }

  private async send(pair: RequestPair) {
    const asked = session.current;
    const earlierMessage = Toast.message;
    let result: unknown;
    try {
      result = await session.during(pair.requestPromise());
    } catch (reason) {
      const isTold = Toast.message && Toast.message !== earlierMessage;
      const hasGone = isGone(reason) && (await isKnownToHaveGone(pair));
      if (pair.dealRefusal && !isUnanswered(reason) && asked === session.current) {
        if (hasGone) Toast.fail(pair.goneText ?? t('labels.noSuchWaybill' /* 运单不存在 */));
        else if (isGone(reason)) sayNoSuchRecord();
        else if (!isTold && Array.isArray(reason) && reason.length === 0) sayNotSubmitted();
        pair.dealRefusal(hasGone);
      }
      if (!pair.dealNoAnswer || !isUnanswered(reason)) throw reason;
      const refusal = isDoubtful(reason) ? Toast.message?.text : undefined;
      // The pipeline's "try again" may be the wrong advice.
      Toast.hideMessage();
      return this.clearUp(pair, refusal);
    }
    if (pair.isWanted?.() === false) return false;
    try {
      await pair.dealResponse(result);
    } catch (reason) {
      if (!pair.dealNoAnswer || !(reason instanceof Error) || asked !== session.current) throw reason;
      // The platform has carried it out, and a fault of ours does not undo that.
      BugsnagHelper.notify(reason);
      return this.clearUp(pair);
    }
    return true;
  }

  private async clearUp(pair: RequestPair, refusal?: string) {
    const asked = session.current;
    this.doubt = { pair, session: asked };
    try {
      await pair.dealNoAnswer?.(refusal);
    } catch (reason) {
      if (reason instanceof Error) BugsnagHelper.notify(reason);
      // The pipeline does not tell of a bad line twice in a row, and its first word has been taken back.
      if (asked === session.current && !Toast.tellsOfFailure)
        Toast.fail(t('labels.submitNotKnown' /* 网络不佳，暂时无法确认是否已提交，请稍后再点一次 */));
      throw [];
    }
    this.doubt = undefined;
    return false;
  }

  @action private setRunning(pair: RequestPair | undefined) {
    this.running = pair;
  }
}

/** When that cannot be learnt, nothing is said to have gone. */
const isKnownToHaveGone = ({ hasGone }: RequestPair) =>
  hasGone ? session.during(hasGone()).catch(() => false) : Promise.resolve(true);

const sayNoSuchRecord = () => Toast.fail(t('appDriverHint:toast.api_def187' /* 数据不存在 */));

/** The platform has not done it, and has not said why: the driver may send it again. */
export const sayNotSubmitted = () => Toast.fail(t('labels.notSubmitted' /* 尚未提交成功，请重试 */));

/** Nobody can ask the platform which password holds, and the driver must not go on believing in the old one. */
export const sayPasswordNotKnown = async () =>
  Toast.fail(t('labels.payPwdNotKnown' /* 网络不佳，无法确认新密码是否已生效 */));

/** Ends a `dealNoAnswer` by what the platform has been found to hold. */
export function finishIf(isDone: unknown, finish: () => void) {
  if (isDone) finish();
  else sayNotSubmitted();
}

/**
 * The pipeline has told the driver already, except of fields at fault, of a record that is not there, and of what fails
 * in the client itself.
 */
export function explainFailure(reason: unknown, dealCatch?: RunOptions['dealCatch']) {
  const [first]: readonly ValidationError[] = Array.isArray(reason) ? reason : [];
  let isShown = false;
  try {
    isShown = dealCatch?.(reason) === true;
  } catch (error) {
    if (error instanceof Error) BugsnagHelper.notify(error);
  }
  if (isShown) return;
  if (first) Toast.fail(first.errorMessage);
  else if (reason instanceof Error) Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */));
  // His press has taken older refusals away, so one that stands tells of this.
  else if (isGone(reason) && Toast.message?.kind !== 'fail') sayNoSuchRecord();
}
