import timeouts from './timeouts.json';

const { window: usualWindow, longWindow, exempt } = timeouts.repeatFilter;
const longWindows = Object.entries(longWindow);

/** Until when each address is refused, on a clock that nobody can set back. */
const refusedUntil = new Map<number, number>();

/** An address may hold what is as good as a password, so only its digest is kept. */
const digestOf = (url: string) =>
  [...url].reduce((digest, sign) => Math.imul(digest ^ sign.charCodeAt(0), 16777619), 0);

const windowOf = (url: string) => longWindows.find(([text]) => url.includes(text))?.[1] ?? usualWindow;

/** Refuses a request whose address was sent a moment ago. All clients share it. */
export const RequestFilter = {
  filterRepeatUrl(url: string) {
    if (exempt.some((text) => url.includes(text))) return true;
    const now = performance.now();
    for (const [earlier, end] of refusedUntil) if (end < now) refusedUntil.delete(earlier);
    const digest = digestOf(url);
    if (refusedUntil.has(digest)) return false;
    refusedUntil.set(digest, now + windowOf(url));
    return true;
  },

  /** After an answer the next request of an address with a long window may go out at once. */
  releaseRepeatUrlTime(url: string) {
    if (longWindows.some(([text]) => url.includes(text))) refusedUntil.delete(digestOf(url));
  },
};
