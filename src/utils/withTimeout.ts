/** Ends as the request does, or fails with these words after so many milliseconds. */
export function withTimeout<Result>(request: Promise<Result>, time: number, failure: string) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(reject, time, new Error(failure));
  });
  return Promise.race([request, tooLate]).finally(() => clearTimeout(timer));
}
