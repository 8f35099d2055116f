import type { Outcome } from './HttpClient';
import timeouts from './timeouts.json';

/** In ms. Whoever asks later asks anew: on a bad line the first question may hang. */
const QUESTION_TIME = 300;

/** What may have moved money although it failed is not sent again for so many ms. */
const costly = Object.entries(timeouts.costly);

interface Request {
  url: string;
  outcome: Promise<Outcome>;
  isQuestion: boolean;
  /** On a clock that nobody can set back. */
  sharedUntil: number;
}

const requests = new Map<string, Request>();

const costlyTime = (url: string) => costly.find(([path]) => url.includes(path))?.[1];

/** What is under way is not sent a second time: whoever asks for the same gets the same answer. */
export function sendOnce(url: string, options: RequestInit, send: () => Promise<Outcome>) {
  const { method = 'GET', headers, body } = options;
  // Two files may differ though all else is the same.
  if (body instanceof FormData) return send();
  const key = JSON.stringify([url, method, headers, body]);
  const now = performance.now();
  const earlier = requests.get(key);
  if (earlier && now < earlier.sharedUntil) return earlier.outcome;

  const outcome = send();
  const ownTime = costlyTime(url);
  const isQuestion = method === 'GET';
  const sharedUntil = now + (ownTime ?? (isQuestion ? QUESTION_TIME : Number.POSITIVE_INFINITY));
  requests.set(key, { url, outcome, isQuestion, sharedUntil });
  if (ownTime === undefined)
    void outcome.then(() => {
      requests.delete(key);
      // What was asked before a change is no answer for whoever asks after it.
      if (!isQuestion) forget((request) => request.isQuestion);
    });
  return outcome;
}

/** A costly request has succeeded: the next one may go out at once. */
export const allowAgain = (url: string) => forget((request) => request.url === url && costlyTime(url) !== undefined);

function forget(isOver: (request: Request) => boolean) {
  for (const [key, request] of requests) if (isOver(request)) requests.delete(key);
}
