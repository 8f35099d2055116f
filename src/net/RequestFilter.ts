import type { Outcome } from './HttpClient';

/** In ms. Whoever asks later asks anew: on a bad line the first question may hang. */
const QUESTION_TIME = 300;

interface Sent {
  outcome: Promise<Outcome>;
  changes: boolean;
  /** On a clock that nobody can set back. */
  sharedUntil: number;
}

const underWay = new Map<string, Sent>();

/** What is under way is not sent a second time: whoever asks for the same gets the same answer. */
export const RequestFilter = {
  sendOnce(url: string, { method, headers, body }: RequestInit, changes: boolean, send: () => Promise<Outcome>) {
    // Two files may differ though all else is the same.
    if (body instanceof FormData) return send();
    const key = JSON.stringify([url, method, headers, body]);
    const now = performance.now();
    const earlier = underWay.get(key);
    if (earlier && now < earlier.sharedUntil) return earlier.outcome;

    const outcome = send();
    underWay.set(key, { outcome, changes, sharedUntil: changes ? Number.POSITIVE_INFINITY : now + QUESTION_TIME });
    void outcome.then(() => {
      underWay.delete(key);
      // What was asked before a change is no answer for whoever asks after it.
      if (changes) for (const [other, sent] of underWay) if (!sent.changes) underWay.delete(other);
    });
    return outcome;
  },
};
