import { action, observable } from 'mobx';
import { BugsnagHelper, type LoadingToast, Toast } from 'orvik-app-basic-module';
import type { ValidationError } from '../../model/api';
import { session } from './session';

/** A request and what to do with its answer, as a store hands them to a button. */
export interface RequestPair<Result = unknown> {
  requestPromise: () => Promise<Result>;
  /** When it gives a promise, the request counts as running until that has ended. */
  dealResponse: (result: Result) => unknown;
  /** What the driver reads while the request runs. */
  loading?: string;
}

export interface RunOptions {
  /** Shows the errors of a refused form where they belong; without it the first one is a message. */
  onInvalid?: (errors: readonly ValidationError[]) => void;
  /** False once the page has closed: then the answer is dropped. */
  isOpen?: () => boolean;
}

/** The one way to send something for the driver: one request at a time, and always ready for the next. */
export class RequestRunner {
  @observable accessor isRunning = false;
  private loading: LoadingToast | undefined;

  /** The getter gives nothing when its checks refuse what the driver entered. */
  async run<Result>(getPair: () => RequestPair<Result> | undefined, { onInvalid, isOpen }: RunOptions = {}) {
    if (this.isRunning) return;
    this.setRunning(true);
    try {
      const pair = getPair();
      if (!pair) return;
      if (pair.loading) this.loading = Toast.loading(pair.loading);
      const result = await session.during(pair.requestPromise());
      if (isOpen?.() !== false) await pair.dealResponse(result);
    } catch (reason) {
      if (isOpen?.() !== false) this.explain(reason, onInvalid);
    } finally {
      this.hideLoading();
      this.setRunning(false);
    }
  }

  /** For a page that closes before the answer: its loading toast must not stay over the next one. */
  hideLoading() {
    this.loading?.hide();
  }

  /** The pipeline has told the driver already, except of fields at fault. */
  private explain(reason: unknown, onInvalid: RunOptions['onInvalid']) {
    if (reason instanceof Error) BugsnagHelper.notify(reason);
    if (!Array.isArray(reason) || reason.length === 0) return;
    if (onInvalid) onInvalid(reason);
    else Toast.fail(reason[0].errorMessage);
  }

  @action private setRunning(isRunning: boolean) {
    this.isRunning = isRunning;
  }
}
