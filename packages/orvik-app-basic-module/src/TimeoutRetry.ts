import { ApiTokenService } from './ApiTokenService';
import { Failure } from './Failure';

const PAUSE = 3500;
const DEFAULT_RETRIES = 2;

export interface RetriedRequest<T> {
  /** Starts one try; called again for each. */
  requestPromise: () => Promise<T>;
  callback?: (result: T) => void;
  /** How many tries may follow the first one. */
  retrytime?: number;
  errorCallback?: () => void;
}

/** Whether another try may succeed: not while the platform complains of what was sent. */
const mayPass = (reason: unknown) => reason instanceof Failure && reason.faults.length === 0;

async function handleRetry<T>({ requestPromise, callback, retrytime, errorCallback }: RetriedRequest<T>) {
  const token = ApiTokenService.getToken();
  for (let left = retrytime || DEFAULT_RETRIES; ; left--) {
    try {
      const request = requestPromise();
      if (typeof request?.then !== 'function') break;
      const result = await request;
      callback?.(result);
      return;
    } catch (reason) {
      Failure.tell(reason);
      if (!mayPass(reason)) break;
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
      // A try for a driver who has logged out would only throw the next one out.
      if (left <= 0 || ApiTokenService.getToken() !== token) break;
    }
  }
  errorCallback?.();
}

export const TimeoutRetry = {
  /** Runs a request again, after a pause, while it may still succeed. Always ends in one of the callbacks. */
  handleRetry<T>(request: RetriedRequest<T>): void {
    void handleRetry(request);
  },
};
