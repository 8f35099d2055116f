import { withoutPrivateData } from './privateData';

export interface CrashReporter {
  notify(error: Error): void;
}

/** The one way to the crash reporter. */
class CrashReports {
  private client: CrashReporter | undefined;

  /** The host says how its reporter is made; there is one for the whole run. */
  init(create: () => CrashReporter) {
    this.client ??= create();
  }

  /** What the call throws is reported, and keeps nothing else from going on. */
  attempt(call: () => void) {
    try {
      call();
    } catch (error) {
      this.notify(error as Error);
    }
  }

  /** The reporter gets a copy without what would tell who the driver is. */
  notify(error: Error) {
    try {
      const { name, message, stack } = error;
      const report = new Error(withoutPrivateData(message));
      this.client?.notify(Object.assign(report, { name, stack: stack && withoutPrivateData(stack) }));
    } catch {
      // A report that cannot be sent must not become a failure of its own.
    }
  }
}

export const BugsnagHelper = new CrashReports();
