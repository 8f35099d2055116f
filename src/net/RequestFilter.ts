import type { Outcome } from './HttpClient';

/** In ms, for reads. A later caller sends a request of its own: on a bad network the first one may hang. */
const QUESTION_TIME = 300;

interface Sent {
  outcome: Promise<Outcome>;
  changes: boolean;
  /** On a clock that nobody can set back. */
  sharedUntil: number;
}

const underWay = new Map<string, Sent>();

/** A request that is still running is not sent a second time: callers that ask for the same share its response. */
export const RequestFilter = {
  sendOnce(url: string, { method, headers, body }: RequestInit, changes: boolean, send: () => Promise<Outcome>) {
    // Two uploads may hold different files though all else is the same.
    if (body instanceof FormData) return send();
    const key = JSON.stringify([url, method, headers, body]);
    const now = performance.now();
    const earlier = underWay.get(key);
    if (earlier && now < earlier.sharedUntil) return earlier.outcome;

    const outcome = send();
    underWay.set(key, { outcome, changes, sharedUntil: changes ? Number.POSITIVE_INFINITY : now + QUESTION_TIME });
    void outcome.then(() => {
      underWay.delete(key);
      // A read that began before the change may bring the old state, so later callers send a new one.
      if (changes) for (const [other, sent] of underWay) if (!sent.changes) underWay.delete(other);
    });
    return outcome;
  },
};
