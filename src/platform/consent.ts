/**
 * Positioning, push and the kits of third parties must wait until the driver has agreed to the privacy notice.
 * What is asked for earlier is kept here and done then, so callers need not ask.
 */
class Consent {
  isGranted = false;
  private waiting: (() => void)[] = [];

  whenGranted(call: () => void) {
    if (this.isGranted) call();
    else this.waiting.push(call);
  }

  setGranted(isGranted: boolean) {
    this.isGranted = isGranted;
    if (!isGranted) return;
    const calls = this.waiting;
    this.waiting = [];
    for (const call of calls) call();
  }
}

export const consent = new Consent();
