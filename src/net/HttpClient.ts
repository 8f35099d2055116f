import { NetWorkStore } from 'orvik-app-basic-module';
import { RequestFilter } from './RequestFilter';
import { type Answer, type ProgressListener, sendWithProgress } from './sendWithProgress';
import { serviceConfig } from './serviceConfig';
import timeouts from './timeouts.json';

/** How a request ended: with an answer of whatever status, or why there is none. */
export type Outcome =
  | { kind: 'response'; response: Answer }
  | { kind: 'offline' }
  | { kind: 'repeat' }
  | { kind: 'timeout' }
  | { kind: 'error'; message: string };

/** The one door to the server. */
export class HttpClient {
  /** Never rejects. */
  async fetch(url: string, options: RequestInit = {}, onProgress?: ProgressListener): Promise<Outcome> {
    if (!NetWorkStore.isConnected) return { kind: 'offline' };
    if (!RequestFilter.filterRepeatUrl(url)) return { kind: 'repeat' };
    let timer: ReturnType<typeof setTimeout> | undefined;
    const timeout = new Promise<Outcome>((resolve) => {
      timer = setTimeout(() => resolve({ kind: 'timeout' }), this.handleTimeout(url));
    });
    // An answer that comes too late is dropped; the server may still have done what was asked.
    const outcome = await Promise.race([this.send(url, options, onProgress), timeout]);
    clearTimeout(timer);
    return outcome;
  }

  handleTimeout(url: string) {
    return timeouts.rules.find((rule) => url.includes(rule.filterCondition))?.timeout ?? serviceConfig.timeout;
  }

  private async send(url: string, options: RequestInit, onProgress?: ProgressListener): Promise<Outcome> {
    try {
      const response = await (onProgress ? sendWithProgress(url, options, onProgress) : fetch(url, options));
      return { kind: 'response', response };
    } catch (error) {
      // Browsers and phones report an unreachable network as a type error.
      if (error instanceof TypeError) return { kind: 'offline' };
      return { kind: 'error', message: String(error) };
    }
  }
}
