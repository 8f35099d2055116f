export interface CrashReporter {
  notify(error: Error): void;
}

/** The one way to the crash reporter. */
class CrashReports {
  private create: (() => CrashReporter) | undefined;
  private client: CrashReporter | undefined;

  /** The host says how its reporter is made. */
  connect(create: () => CrashReporter) {
    this.create = create;
  }

  init() {
    this.client ??= this.create?.();
  }

  getBugsnag() {
    this.init();
    return this.client;
  }

  notify(error: Error) {
    try {
      this.client?.notify(error);
    } catch {
      // A report that cannot be sent must not become a failure of its own.
    }
  }
}

export const BugsnagHelper = new CrashReports();
