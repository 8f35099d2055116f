import { action, observableRef } from 'mobx';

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

/** The one place for short messages. A message and the loading toasts do not disturb each other. */
class ToastService {
  @observableRef accessor message: ToastMessage | undefined;
  @observableRef accessor loadings: readonly LoadingToast[] = [];
  private timer: ReturnType<typeof setTimeout> | undefined;

  plain(text: string, seconds?: number) {
    this.show('plain', text, seconds);
  }

  info(text: string, seconds?: number) {
    this.show('info', text, seconds);
  }

  success(text: string, seconds?: number) {
    this.show('success', text, seconds);
  }

  fail(text: string, seconds?: number) {
    this.show('fail', text, seconds);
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

  @action hideMessage() {
    clearTimeout(this.timer);
    this.message = undefined;
  }

  /** For a driver who leaves the page that the toasts were about. */
  @action hideAll() {
    this.hideMessage();
    this.loadings = [];
  }

  @action private show(kind: ToastKind, text: string, seconds = 2) {
    // Many texts are the server's, which may send anything; and no error boundary stands around the toasts.
    if (!text || typeof text !== 'string') return;
    clearTimeout(this.timer);
    this.message = { kind, text };
    this.timer = setTimeout(() => this.hideMessage(), seconds * 1000);
  }
}

export const Toast = new ToastService();
