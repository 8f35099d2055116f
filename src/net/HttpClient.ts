import { Failure, NetWorkStore } from 'orvik-app-basic-module';
import { now } from 'orvik-app-basic-module/dates';
import { appProfile, buildSwitches } from '@/utils/appProfile';
import type { Endpoint } from './endpoint';
import { RequestFilter } from './RequestFilter';
import { type ProgressListener, sendWithProgress, type UploadControl } from './sendWithProgress';
import { asLost, fetchAnew } from './uncached';

/** How a request ended: with an answer of whatever status, or why there is none. */
export type Outcome =
  | { kind: 'response'; status: number; text: string }
  /** The phone has no network, so nothing was sent. */
  | { kind: 'offline' }
  /** The connection failed, before or after the server had the request. */
  | { kind: 'lost' }
  | { kind: 'stopped' }
  | { kind: 'timeout' }
  | { kind: 'error'; message: string };

/** The platforms of some operators need a longer timeout than the others. */
const isSlow = Boolean(appProfile.clientKey) && buildSwitches.slowClients.includes(appProfile.clientKey);

/** How a request is followed, and what its endpoint says of it. */
type Control = UploadControl & Pick<Endpoint, 'changes' | 'timeout'>;

/** In ms: how far the platform's clock was ahead of the phone's when its last answer came. */
let lead = 0;

export const platformTime = () => new Date(now().getTime() + lead);

/** The one door to the server. */
export class HttpClient {
  /** Never rejects. */
  async fetch(url: string, options: RequestInit = {}, control: Control = {}): Promise<Outcome> {
    if (control.signal?.aborted) return { kind: 'stopped' };
    if (!NetWorkStore.isConnected) return { kind: 'offline' };
    const { method = 'GET' } = options;
    const { changes = method !== 'GET' } = control;
    const address = () => (changes && method === 'GET' ? neverTheSame(url) : url);
    return RequestFilter.sendOnce(url, options, changes, () => this.race(address(), options, control));
  }

  handleTimeout(timeout = isSlow ? 10_000 : 8000) {
    return timeout;
  }

  /** Ends with whichever comes first: the response, the timeout, or an abort by the caller. */
  private async race(url: string, options: RequestInit, control: Control): Promise<Outcome> {
    const { onProgress, signal, timeout } = control;
    const line = new AbortController();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const outcome = await new Promise<Outcome>((end) => {
      const startTimer = () => {
        clearTimeout(timer);
        timer = setTimeout(() => end({ kind: 'timeout' }), this.handleTimeout(timeout));
      };
      // A large file takes minutes on a bad network, so each progress starts the timeout anew.
      const moveOn = (share: number) => {
        if (line.signal.aborted) return;
        startTimer();
        onProgress?.(share);
      };
      startTimer();
      signal?.addEventListener('abort', () => end({ kind: 'stopped' }));
      void this.send(url, options, moveOn, line.signal).then(end);
    });
    clearTimeout(timer);
    // A request that nobody waits for would hold one of the few connections, or go out long after it was given up.
    line.abort();
    return outcome;
  }

  /** The body is read here, under the time-out: on a bad network the head may come and the rest never. */
  private async send(
    url: string,
    options: RequestInit,
    onProgress: ProgressListener,
    signal: AbortSignal,
  ): Promise<Outcome> {
    try {
      // On phones `fetch` cannot send a form that gives a file only by its path.
      const isUpload = options.body instanceof FormData;
      const response = await (isUpload
        ? sendWithProgress(url, { ...options, signal }, onProgress)
        : fetchAnew(url, { ...options, signal }));
      const sent = Date.parse(response.headers?.get('Date') ?? '');
      // The response to an upload comes without headers.
      if (sent) lead = sent - Date.now();
      return { kind: 'response', status: response.status, text: await response.text().catch(asLost) };
    } catch (error) {
      return Failure.is(error, 'unanswered') ? { kind: 'lost' } : { kind: 'error', message: String(error) };
    }
  }
}

/** For a GET that changes something: an iPhone may answer it from its cache, even when told not to. */
const neverTheSame = (url: string) => `${url}${url.includes('?') ? '&' : '?'}_=${Date.now()}`;
