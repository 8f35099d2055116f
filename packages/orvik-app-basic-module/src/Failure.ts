import { BugsnagHelper } from './BugsnagHelper';
import { Toast } from './Toast';

type Why =
  /** The request was not carried out: somebody has said no, or it was never sent. */
  | 'refused'
  /** The request was not carried out, as a later look at the platform shows. */
  | 'undone'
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

function say(text: string) {
  if (text) Toast.fail(text);
  return text;
}

/**
 * An error that is thrown on purpose: why something has failed, and what the driver is to read. It shows nothing by
 * itself. Code that catches it throws it on, calls `tell`, or lets the driver go on without knowing.
 */
export class Failure extends Error {
  /** What the driver has read about it. */
  told = '';
  /** What the crash reporter has yet to hear. */
  override cause?: Error;

  constructor(
    public why: Why,
    /** What the driver is to read. */
    readonly words = '',
    /** What else he is to read: on the rows of a form, or as a message. */
    readonly faults: readonly Fault[] = [],
  ) {
    super(why);
  }

  /** Anything else that is thrown is a fault of the client. If it is an error, it is reported. */
  static of(reason: unknown) {
    if (reason instanceof Failure) return reason;
    if (reason instanceof Error) BugsnagHelper.notify(reason);
    return new Failure('fault');
  }

  /** Whether this was thrown for one of these reasons. */
  static is(reason: unknown, ...whys: Why[]) {
    return reason instanceof Failure && whys.includes(reason.why);
  }

  /**
   * For the `catch` of a request whose result is not essential: gives nothing, and tells the driver why it has failed.
   */
  static readonly tell = (reason: unknown) => void Failure.of(reason).tell();

  /** Tells the driver, unless he has been told: in its own words, or in these when it has none. */
  tell(otherwise = '') {
    this.report();
    this.told ||= this.say() || (this.why === 'dropped' ? '' : say(otherwise));
    return this;
  }

  /** Tells only the crash reporter, once. */
  report() {
    if (this.cause) BugsnagHelper.notify(this.cause);
    this.cause = undefined;
  }

  /** Gives what the driver now reads. */
  say(): string | undefined {
    return say(this.words);
  }
}
