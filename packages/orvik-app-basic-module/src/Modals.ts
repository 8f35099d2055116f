import { action, observableRef } from 'mobx';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { shieldLastTap } from './DoubleTapGuard';

export interface ModalHandle {
  /** Closes this modal and no other, then runs the action. On a closed modal it does neither. */
  close(then?: () => void): void;
}

export interface ModalOptions {
  /** Draws the body, anew whenever a store that it reads changes. */
  content: (modal: ModalHandle) => ReactNode;
  /** What screen readers call it. */
  label?: string;
  /** In the middle unless said otherwise. */
  position?: 'middle' | 'bottom' | 'full';
  /** True unless said otherwise. The key never reaches what lies below. */
  closesOnBack?: boolean;
  /** True unless said otherwise. */
  closesOnBackdrop?: boolean;
  /** Hears the back key, whether that closes it or not. */
  onBack?: () => void;
  /** What lies below is not darkened. */
  isClear?: boolean;
  /** A notice of the whole app lies above the other modals, and `closeAll` leaves it. */
  isAppWide?: boolean;
  /** While this is true, the modal is hidden. It keeps all that the driver has entered in it. */
  isAway?: () => boolean;
  /** Called when the driver has closed the modal by the back key or the backdrop. */
  onDismiss?: () => void;
  /** Called once when the modal has closed, in whichever way, and before the action that the closing leads to. */
  onClose?: () => void;
}

export interface OpenModal extends ModalOptions, ModalHandle {
  readonly id: number;
  /** Only the first modal fades in: a backdrop that is there already must not flicker. */
  readonly isFirst: boolean;
}

/** The modals that are open, the topmost last. `ModalHost` draws them. */
class ModalStack {
  @observableRef accessor open: readonly OpenModal[] = [];
  private shown = 0;

  get inSight() {
    return this.open.filter(({ isAway }) => !isAway?.());
  }

  /** For a modal that belongs to nobody; one that belongs to a page or a widget is shown by its `ModalOwner`. */
  @action show(options: ModalOptions): ModalHandle {
    const modal: OpenModal = {
      ...options,
      id: ++this.shown,
      isFirst: this.inSight.length === 0,
      close: (then) => this.close(modal, then),
    };
    shieldLastTap();
    const all = [...this.open, modal];
    this.open = [...all.filter((one) => !one.isAppWide), ...all.filter((one) => one.isAppWide)];
    return modal;
  }

  closeAll() {
    for (const modal of this.open) if (!modal.isAppWide) modal.close();
  }

  @action private close(modal: OpenModal, then?: () => void) {
    if (!this.open.includes(modal)) return;
    this.open = this.open.filter((other) => other !== modal);
    shieldLastTap();
    modal.onClose?.();
    then?.();
  }
}

export const Modals = new ModalStack();

/** Whether the page or the modal around a widget is out of sight: then the widget's own modals are, too. */
export const IsAwayContext = createContext<ModalOptions['isAway']>(undefined);

/** Shows one modal at a time for a page or a widget, and none once that has gone. */
export class ModalOwner {
  private current: ModalHandle | undefined;
  private isGone = false;

  constructor(private readonly isAway?: ModalOptions['isAway']) {}

  readonly show = (options: ModalOptions) => {
    if (this.isGone) return;
    const earlier = this.current;
    this.current = Modals.show({ isAway: this.isAway, ...options });
    earlier?.close();
  };

  readonly hide = () => this.current?.close();

  /** To be called when the owner is mounted; the result, when it goes. */
  readonly mount = () => {
    this.isGone = false;
    return () => {
      this.isGone = true;
      this.hide();
    };
  };
}

/** The modal of a widget: it goes with the widget. */
export function useModal() {
  const isAway = useContext(IsAwayContext);
  const [owner] = useState(() => new ModalOwner(isAway));
  useEffect(owner.mount, []);
  return owner;
}
