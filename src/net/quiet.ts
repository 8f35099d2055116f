let quiet = false;

/** Whether the failure in hand is one of which nobody is told. */
export const isQuiet = () => quiet;

/** The requests that the step begins fail without a message or a report: for another try at what has had both. */
export function quietly<Result>(step: () => Result) {
  const before = quiet;
  quiet = true;
  try {
    return step();
  } finally {
    quiet = before;
  }
}

/** For a step of a request that runs later: it is as quiet as the moment in which it was asked for. */
export function asQuietAsNow<Args extends unknown[], Result>(step: (...args: Args) => Result) {
  return quiet ? (...args: Args) => quietly(() => step(...args)) : step;
}
