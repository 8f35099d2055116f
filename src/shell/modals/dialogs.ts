import { action, observableRef } from 'mobx';
import type { ReactNode } from 'react';

export interface DialogButton {
  text: string;
  /** Runs once the dialog has closed. */
  onPress?: () => void;
  isMain?: boolean;
}

export interface Dialog {
  title: string;
  content?: ReactNode;
  buttons: readonly DialogButton[];
  /** Whether the back key closes it. */
  closesOnBack?: boolean;
  /** Whether a tap beside it closes it. */
  closesOnBackdrop?: boolean;
  height?: number;
  width?: number;
}

interface OpenDialog extends Dialog {
  id: number;
}

/** The dialogs that are open, the newest last. One host draws them, above the scenes. */
class DialogStack {
  @observableRef accessor open: readonly OpenDialog[] = [];
  private shown = 0;

  /** Opens a dialog; the result closes this one and no other. */
  @action show(dialog: Dialog) {
    const id = ++this.shown;
    this.open = [...this.open, { ...dialog, id }];
    return () => this.close(id);
  }

  /** Closes the dialog, then does what its button asks for. */
  @action close(id: number, then?: () => void) {
    if (!this.open.some((dialog) => dialog.id === id)) return;
    this.open = this.open.filter((dialog) => dialog.id !== id);
    then?.();
  }
}

export const dialogs = new DialogStack();
