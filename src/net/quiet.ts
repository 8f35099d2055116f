/** Who wants to know: the driver, the client for itself, or once more after a failure that has been told of. */
enum Asker {
  driver,
  client,
  retry,
}

let asker = Asker.driver;

/** Whether the failure in hand is one of which nobody is told. */
export const isQuiet = () => asker === Asker.retry;

export const isAskedByDriver = () => asker === Asker.driver;

function askedBy<Result>(who: Asker, step: () => Result) {
  const before = asker;
  asker = Math.max(before, who);
  try {
    return step();
  } finally {
    asker = before;
  }
}

/**
 * The requests that the step begins fail without a message or a report: for another try at what has had both. Those
 * after its first `await` need `asQuietAsNow`.
 */
export const quietly = <Result>(step: () => Result) => askedBy(Asker.retry, step);

/** The requests that the step begins are for settings and the like, which no driver has asked for. */
export const forClient = <Result>(step: () => Result) => askedBy(Asker.client, step);

/** For a step of a request that runs later: it is as quiet as the moment in which it was asked for. */
export function asQuietAsNow<Args extends unknown[], Result>(step: (...args: Args) => Result) {
  const now = asker;
  return (...args: Args) => askedBy(now, () => step(...args));
}
