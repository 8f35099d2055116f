/** Lets a call through at most once in the given time; calls in between are dropped, and give nothing. */
export function throttle<Args extends unknown[], Result>(ms: number, call: (...args: Args) => Result) {
  let last = Number.NEGATIVE_INFINITY;
  return (...args: Args) => {
    const now = performance.now();
    if (now - last < ms) return undefined;
    last = now;
    return call(...args);
  };
}
