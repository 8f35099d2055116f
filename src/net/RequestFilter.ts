import type { Outcome } from './HttpClient';
import timeouts from './timeouts.json';

/** In ms. Whoever asks later asks anew: on a bad line the first question may hang. */
const QUESTION_TIME = 300;

/** What may have moved money although it failed is not sent again for so many ms. */
const costly = Object.entries(timeouts.costly);

interface Sent {
  url: string;
  outcome: Promise<Outcome>;
  isQuestion: boolean;
  /** On a clock that nobody can set back. */
  sharedUntil: number;
}

const underWay = new Map<string, Sent>();

const costlyTime = (url: string) => costly.find(([path]) => url.includes(path))?.[1];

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
    const ownTime = costlyTime(url);
    const isQuestion = method === 'GET';
    const sharedUntil = now + (ownTime ?? (isQuestion ? QUESTION_TIME : Number.POSITIVE_INFINITY));
    underWay.set(key, { url, outcome, isQuestion, sharedUntil });
    if (ownTime === undefined)
      void outcome.then(() => {
        underWay.delete(key);
        // What was asked before a change is no answer for whoever asks after it.
        if (!isQuestion) forget((sent) => sent.isQuestion);
      });
    return outcome;
  },

  /** A costly request has succeeded: the next one may go out at once. */
  releaseRepeatUrlTime(url: string) {
    forget((sent) => sent.url === url && costlyTime(url) !== undefined);
  },
};
