/** Lets a call through at most once in the given time; calls in between are dropped. */
export function throttle<Args extends unknown[]>(ms: number, call: (...args: Args) => void) {
  let last = Number.NEGATIVE_INFINITY;
  return (...args: Args) => {
    const now = performance.now();
    if (now - last < ms) return;
    last = now;
    call(...args);
  };
}
