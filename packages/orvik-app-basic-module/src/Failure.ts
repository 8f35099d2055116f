import { BugsnagHelper } from './BugsnagHelper';
import { Toast } from './Toast';

type Why =
  /** It has not been done: somebody has said no, or it was never sent. */
  | 'refused'
  /** Refused for what the driver has entered; the `faults` say what is wrong. */
  | 'invalid'
  /** Refused because he is too far from where he should be. */
  | 'tooFar'
  /** The platform has no such record, or none for him. */
  | 'gone'
  /** There is no clear answer, so it may have been done. */
  | 'unanswered'
  /** The same, although the platform has said what is wrong. */
  | 'doubtful'
  /** Nobody waits for it any more, so nobody is told. */
  | 'dropped'
  /** The client itself is at fault. */
  | 'fault';

/** What the platform complains of, and in which fields. */
interface Fault {
  readonly memberNames: readonly string[];
  readonly errorMessage: string;
}

/** What is thrown on purpose: why something has failed, and what the driver knows of it. */
export class Failure {
  constructor(
    readonly why: Why,
    /** What he has read about it. */
    public told = '',
    /** What he has yet to read: on the rows of a form, or as a message. */
    readonly faults: readonly Fault[] = [],
  ) {}

  /** Whatever else is thrown is a fault of the client's. An error is reported. */
  static of(reason: unknown) {
    if (reason instanceof Failure) return reason;
    BugsnagHelper.notifyFault(reason);
    return new Failure('fault');
  }

  /** Whether this was thrown for one of these reasons. */
  static is(reason: unknown, ...whys: Why[]) {
    return reason instanceof Failure && whys.includes(reason.why);
  }

  /** Tells the driver, unless he has been told. */
  tell(text: string) {
    if (this.told || this.why === 'dropped') return this;
    Toast.fail(text);
    this.told = text;
    return this;
  }

  /** What the driver has read does not hold after all, or is about something else. */
  takeBack() {
    Toast.takeBack(this.told);
    this.told = '';
  }
}
