import { observable, runInAction } from 'mobx';
import { useModal } from 'orvik-app-basic-module';
import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';

export interface TransparentModalProps {
  visible?: boolean;
  /** Called for the back key. Only the owner closes the modal, by `visible`. */
  onRequestClose?: () => void;
  /** What screen readers call it. */
  label?: string;
  children?: ReactNode;
}

/** Shows its children over the whole screen; a backdrop is theirs to draw. */
export function TransparentModal(props: TransparentModalProps) {
  const modal = useModal();
  // The children are drawn by the modal host and not here: the observable box tells it when they have changed.
  const [latest] = useState(() => observable.box(props, { deep: false }));
  useLayoutEffect(() => runInAction(() => latest.set(props)));

  const { visible, label } = props;
  useEffect(() => {
    if (!visible) return;
    modal.show({
      label,
      position: 'full',
      isClear: true,
      closesOnBackdrop: false,
      closesOnBack: false,
      onBack: () => latest.get().onRequestClose?.(),
      content: () => latest.get().children,
    });
    return modal.hide;
  }, [visible, label, modal, latest]);
  return null;
}
