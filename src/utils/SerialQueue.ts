/** Runs requests one at a time, in the order in which they were added. */
export class SerialQueue {
  private readonly waiting: { run: () => Promise<void>; reject: (reason: unknown) => void }[] = [];
  private isProcessing = false;

  /** Ends as the executor's request does; an executor that throws fails its own caller and holds up nobody. */
  addRequest<Result>(executor: () => Promise<Result>) {
    return new Promise<Result>((resolve, reject) => {
      this.waiting.push({ run: () => new Promise<Result>((start) => start(executor())).then(resolve, reject), reject });
      void this.next();
    });
  }

  /** Requests that have not begun fail for this reason. */
  dropWaiting(reason: unknown) {
    for (const { reject } of this.waiting.splice(0)) reject(reason);
  }

  private async next() {
    if (this.isProcessing) return;
    this.isProcessing = true;
    while (this.waiting.length > 0) await this.waiting.shift()?.run();
    this.isProcessing = false;
  }
}
