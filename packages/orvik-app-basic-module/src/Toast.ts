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

/** As many fit over the title bar without hiding much of the page. */
const MOST_MESSAGES = 4;

/** In seconds. */
const readingTime = (text: string) => Math.max(2, 1 + text.length / 5);

/** The one place for short messages. None takes another one's place, and a loading toast disturbs none. */
class ToastService {
  /**
   * The newest last. Each message stays long enough to be read. A refusal or a success also stays until the driver
   * touches the screen, or until the next success.
   */
  @observableRef accessor messages: readonly ToastMessage[] = [];
  @observableRef accessor loadings: readonly LoadingToast[] = [];
  /** Says why the client needs the permission for which the phone is asking. Until it has gone, no message is shown. */
  @observable accessor explanation: string | undefined;
  /** The messages that the driver cannot have read yet. */
  private readonly fresh = new Set<ToastMessage>();
  /** The messages that stay until he touches the screen. */
  private readonly lasting = new Set<ToastMessage>();
  private shownAt = 0;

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

  /** To be called before the phone asks the driver something. Returns what hides the explanation. */
  @action explain(text: string) {
    this.shownAt = performance.now();
    this.explanation = text;
    return action(() => {
      this.explanation = undefined;
    });
  }

  @action hideMessages() {
    this.messages = [];
  }

  /** Removes a message that is wrong, or no longer true. */
  takeBack(text: string) {
    this.keep((message) => message.text !== text);
  }

  /** The driver has touched the screen. A touch on the messages themselves answers them all. */
  @action noteTouch({ isAnswer = false } = {}) {
    if (performance.now() - this.shownAt <= GLANCE) return;
    // No touch reaches the client while the phone's question is open. So it is over, even if Android lost the answer.
    if (this.explanation) this.explanation = undefined;
    else if (isAnswer) this.hideMessages();
    else this.notePress();
  }

  /** The driver has taken his next step, however soon. Earlier messages then go once they were shown long enough. */
  notePress() {
    this.lasting.clear();
    this.dropRead();
  }

  /** For a driver who leaves the page that the toasts were about. */
  @action hideAll() {
    this.hideMessages();
    this.loadings = [];
  }

  @action private show(kind: ToastKind, text: string, seconds = readingTime(text)) {
    // Many texts are the server's, which may send anything; and no error boundary stands around the toasts.
    if (!text || typeof text !== 'string') return;
    const message = { kind, text };
    // A success also ends earlier refusals, as a press does.
    if (kind === 'success') this.notePress();
    this.takeBack(text);
    this.messages = [...this.messages, message].slice(-MOST_MESSAGES);
    this.shownAt = performance.now();
    this.fresh.add(message);
    if (kind === 'success' || kind === 'fail') this.lasting.add(message);
    setTimeout(() => {
      this.fresh.delete(message);
      this.dropRead();
    }, seconds * 1000);
  }

  private dropRead() {
    this.keep((message) => this.fresh.has(message) || this.lasting.has(message));
  }

  @action private keep(isKept: (message: ToastMessage) => boolean) {
    // Most touches change nothing, and nothing is drawn for them.
    if (!this.messages.every(isKept)) this.messages = this.messages.filter(isKept);
  }
}

export const Toast = new ToastService();
