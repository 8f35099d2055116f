import { action, observable, observableRef } from 'mobx';

export type ToastKind = 'plain' | 'info' | 'success' | 'fail';

export interface ToastMessage {
  readonly kind: ToastKind;
  readonly text: string;
}

export interface LoadingToast {
  readonly text: string;
  /** Takes away this loading toast and no other; may be called again. */
  hide(): void;
}

/** In ms. Nobody reads faster: a touch within this time answers no message. It may be the second half of a double tap. */
const GLANCE = 500;

/** As many refusals fit over the title bar without hiding much of the page. */
const MOST_REFUSALS = 3;

/** How long a success can come back, in ms. By then all has come or failed that the client asks for after it. */
const AFTERMATH = 60_000;

/** In seconds. */
const readingTime = (text: string) => Math.max(2, 1 + text.length / 5);

/** The one place for short messages. A message and the loading toasts do not disturb each other. */
class ToastService {
  /**
   * Refusals stand together until the driver's next touch, the newest last. Any other message stands alone. Above both
   * stands what he has just done: alone, the failure of a list would pass for that of his own step.
   */
  @observableRef accessor messages: readonly ToastMessage[] = [];
  @observableRef accessor loadings: readonly LoadingToast[] = [];
  /** What the phone's open question is about. No message takes its place; those that come meanwhile wait below. */
  @observable accessor explanation: string | undefined;
  /** The last success, until his next touch. */
  private done: ToastMessage | undefined;
  private doneAt = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private shownAt = 0;
  private isPassed = false;

  get message() {
    return this.messages.at(-1);
  }

  plain(text: string, seconds?: number) {
    this.show('plain', text, seconds);
  }

  info(text: string, seconds?: number) {
    this.show('info', text, seconds);
  }

  success(text: string, seconds?: number) {
    this.show('success', text, seconds);
  }

  fail(text: string) {
    this.show('fail', text);
  }

  @action loading(text: string): LoadingToast {
    const toast: LoadingToast = {
      text,
      hide: action(() => {
        this.loadings = this.loadings.filter((other) => other !== toast);
      }),
    };
    this.loadings = [...this.loadings, toast];
    return toast;
  }

  /** Before the phone asks the driver something. Gives what ends it. */
  @action explain(text: string) {
    this.shownAt = performance.now();
    this.explanation = text;
    return action(() => {
      this.explanation = undefined;
    });
  }

  @action hideMessage() {
    clearTimeout(this.timer);
    this.messages = [];
  }

  /** For words that do not hold after all. What else he has yet to read stays, and a success has its time anew. */
  @action takeBack(text: string) {
    const others = this.messages.filter((message) => message.text !== text);
    if (others.length === this.messages.length) return;
    this.messages = others;
    if (this.message) this.show(this.message.kind, this.message.text);
  }

  /** The driver has taken his next step, however soon: what fails now is not about the last one. */
  notePress() {
    this.done = undefined;
    this.noteTouch();
  }

  /** The driver has touched the screen, so he has read why he was refused. */
  @action noteTouch() {
    this.isPassed = true;
    if (performance.now() - this.shownAt <= GLANCE) return;
    this.done = undefined;
    // No touch gets past the phone's question. So that has gone, even if Android has lost the answer.
    if (this.explanation) this.explanation = undefined;
    else if (this.message?.kind === 'fail') this.hideMessage();
  }

  /** Another scene comes. A refusal that the driver has pressed past was about the last one; a newer one is to be read. */
  noteMove() {
    if (this.message?.kind === 'fail' && this.isPassed) this.hideMessage();
  }

  /** For a driver who leaves the page that the toasts were about. */
  @action hideAll() {
    this.hideMessage();
    this.done = undefined;
    this.loadings = [];
  }

  @action private show(kind: ToastKind, text: string, seconds?: number) {
    // Many texts are the server's, which may send anything; and no error boundary stands around the toasts.
    if (!text || typeof text !== 'string') return;
    clearTimeout(this.timer);
    this.shownAt = performance.now();
    const isLongAfter = !this.message && this.shownAt - this.doneAt > AFTERMATH;
    if (kind === 'success' || isLongAfter) this.done = undefined;
    this.isPassed = false;
    const message = { kind, text };
    const isRefusal = kind === 'fail';
    const unread = this.messages.filter((other) => isRefusal && other.kind === 'fail' && other.text !== text);
    const latest = [...unread, message].slice(-MOST_REFUSALS);
    this.messages = this.done ? [this.done, ...latest] : latest;
    if (kind === 'success') {
      this.done = message;
      this.doneAt = this.shownAt;
    }
    if (!isRefusal) this.timer = setTimeout(() => this.hideMessage(), (seconds ?? readingTime(text)) * 1000);
  }
}

export const Toast = new ToastService();
