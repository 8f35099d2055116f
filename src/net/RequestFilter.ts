import type { Outcome } from './HttpClient';
import timeouts from './timeouts.json';

/** In ms. Whoever asks later asks anew: on a bad line the first question may hang. */
const QUESTION_TIME = 300;

const rests = Object.entries(timeouts.restAfterFailure);

interface Sent {
  url: string;
  outcome: Promise<Outcome>;
  isQuestion: boolean;
  /** On a clock that nobody can set back. */
  sharedUntil: number;
}

const underWay = new Map<string, Sent>();

/** For so many ms an address is not asked again, unless it has answered well. */
const restOf = (url: string) => rests.find(([path]) => url.includes(path))?.[1];

const asks = (url: string, method: string) =>
  method === 'GET' && !timeouts.changesByGet.some((path) => url.includes(path));

function forget(isOver: (sent: Sent) => boolean) {
  for (const [key, sent] of underWay) if (isOver(sent)) underWay.delete(key);
}

/** What is under way is not sent a second time: whoever asks for the same gets the same answer. */
export const RequestFilter = {
  sendOnce(url: string, options: RequestInit, send: () => Promise<Outcome>) {
    const { method = 'GET', headers, body } = options;
    // Two files may differ though all else is the same.
    if (body instanceof FormData) return send();
    const key = JSON.stringify([url, method, headers, body]);
    const now = performance.now();
    const earlier = underWay.get(key);
    if (earlier && now < earlier.sharedUntil) return earlier.outcome;

    const outcome = send();
    const rest = restOf(url);
    const isQuestion = asks(url, method);
    const sharedUntil = now + (rest ?? (isQuestion ? QUESTION_TIME : Number.POSITIVE_INFINITY));
    underWay.set(key, { url, outcome, isQuestion, sharedUntil });
    if (rest === undefined)
      void outcome.then(() => {
        underWay.delete(key);
        // What was asked before a change is no answer for whoever asks after it.
        if (!isQuestion) forget((sent) => sent.isQuestion);
      });
    return outcome;
  },

  /** An address that must rest has answered well. */
  releaseRepeatUrlTime(url: string) {
    forget((sent) => sent.url === url && restOf(url) !== undefined);
  },
};
