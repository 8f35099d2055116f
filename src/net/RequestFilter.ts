import timeouts from './timeouts.json';

const { window: usualWindow, longWindow, exempt } = timeouts.repeatFilter;
const longWindows = Object.entries(longWindow);

/** When each address was last let through, on a clock that nobody can set back. */
const sentAt = new Map<string, number>();

const windowOf = (url: string) => longWindows.find(([text]) => url.includes(text))?.[1] ?? usualWindow;

/** Refuses a request whose address was sent a moment ago. All clients share it. */
export const RequestFilter = {
  filterRepeatUrl(url: string) {
    const now = performance.now();
    const last = sentAt.get(url);
    if (last !== undefined) {
      if (exempt.some((text) => url.includes(text))) return true;
      if (now - last <= windowOf(url)) return false;
    }
    sentAt.set(url, now);
    return true;
  },

  /** After an answer the next request of an address with a long window may go out at once. */
  releaseRepeatUrlTime(url: string) {
    if (longWindows.some(([text]) => url.includes(text))) sentAt.delete(url);
  },
};
