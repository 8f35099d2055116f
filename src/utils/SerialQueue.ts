/** Runs requests one at a time, in the order in which they were added. */
export class SerialQueue {
  private readonly waiting: (() => Promise<void>)[] = [];
  private isProcessing = false;

  /** Ends as the executor's request does; an executor that throws fails its own caller and holds up nobody. */
  addRequest<Result>(executor: () => Promise<Result>) {
    return new Promise<Result>((resolve, reject) => {
      this.waiting.push(() => new Promise<Result>((start) => start(executor())).then(resolve, reject));
      void this.next();
    });
  }

  private async next() {
    if (this.isProcessing) return;
    this.isProcessing = true;
    while (this.waiting.length > 0) await this.waiting.shift()?.();
    this.isProcessing = false;
  }
}
