import { action, observable } from 'mobx';
import { BugsnagHelper, type LoadingToast, Toast } from 'orvik-app-basic-module';
import type { ValidationError } from '../../model/api';
import { session } from './session';

/** A request and what to do with its answer, as a store hands them to a button. */
export interface RequestPair<Result = unknown> {
  requestPromise: () => Promise<Result>;
  /** When it gives a promise, the request counts as running until that has ended. */
  dealResponse(result: Result): unknown;
  /** What the driver reads while the request runs. */
  loading?: string;
}

export interface RunOptions {
  /**
   * Hears of every failure: a list of fields at fault, an empty list, a text or an exception. It answers true when it
   * has shown the fields at fault; otherwise the first of them becomes a message.
   */
  dealCatch?: (reason: unknown) => unknown;
  /** False once the page has closed: then the answer is dropped. */
  isOpen?: () => boolean;
}

/** The one way to send something for the driver: one request at a time, and always ready for the next. */
export class RequestRunner {
  @observable accessor isRunning = false;
  private loading: LoadingToast | undefined;

  /** The getter gives nothing when its checks refuse what the driver entered. Says whether an answer was handled. */
  async run<Result>(
    getPair: () => RequestPair<Result> | undefined,
    { dealCatch, isOpen = () => true }: RunOptions = {},
  ) {
    if (this.isRunning) return false;
    try {
      return await this.send(getPair, isOpen);
    } catch (reason) {
      if (reason instanceof Error) BugsnagHelper.notify(reason);
      if (isOpen()) explainFailure(reason, dealCatch);
      return false;
    }
  }

  /** For a page that closes before the answer: its loading toast must not stay over the next one. */
  hideLoading() {
    this.loading?.hide();
  }

  private async send<Result>(getPair: () => RequestPair<Result> | undefined, isOpen: () => boolean) {
    this.setRunning(true);
    try {
      const pair = getPair();
      if (!pair) return false;
      if (pair.loading) this.loading = Toast.loading(pair.loading);
      const result = await session.during(pair.requestPromise());
      if (!isOpen()) return false;
      await pair.dealResponse(result);
      return true;
    } finally {
      this.hideLoading();
      this.setRunning(false);
    }
  }

  @action private setRunning(isRunning: boolean) {
    this.isRunning = isRunning;
  }
}

/** The pipeline has told the driver already, except of fields at fault. */
export function explainFailure(reason: unknown, dealCatch?: RunOptions['dealCatch']) {
  const [first]: readonly ValidationError[] = Array.isArray(reason) ? reason : [];
  let isShown = false;
  try {
    isShown = dealCatch?.(reason) === true;
  } catch (error) {
    if (error instanceof Error) BugsnagHelper.notify(error);
  }
  if (first && !isShown) Toast.fail(first.errorMessage);
}
