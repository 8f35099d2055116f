import type { ReactNode } from 'react';
import { t } from '../../i18n/I18nManager';
import { dialogs } from './dialogs';

export const ModalEnum = {
  /** One button. */
  Alert: 'alert',
  /** Two buttons. */
  Confirm: 'confirm',
} as const;

export interface PemoModalConfig {
  type?: (typeof ModalEnum)[keyof typeof ModalEnum];
  title?: string;
  content?: ReactNode;
  submitText?: string;
  cancelText?: string;
  onSubmit?: () => void;
  onCancel?: () => void;
  backdropPressToClose?: boolean;
  blankBackPress?: boolean;
  height?: number;
  width?: number;
}

/** Opens the dialog of a page; the result closes it. */
export function showPageModal({
  type = ModalEnum.Confirm,
  title = t('components.sin_21'),
  content,
  submitText = t('components.pemo_108'),
  cancelText = t('components.pemo_21'),
  onSubmit,
  onCancel,
  backdropPressToClose = true,
  blankBackPress = true,
  height,
  width,
}: PemoModalConfig) {
  const cancel = { text: cancelText, onPress: onCancel };
  const submit = { text: submitText, onPress: onSubmit, isMain: true };
  return dialogs.show({
    title,
    content,
    buttons: type === ModalEnum.Alert ? [submit] : [cancel, submit],
    closesOnBackdrop: backdropPressToClose,
    closesOnBack: blankBackPress,
    height,
    width,
  });
}
