import { type ModalHandle, type ModalOptions, px2dp, radius } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { colors } from '@/shell/base/theme';
import { DialogBox, type DialogButton, DialogContent } from './DialogBox';

/** Options that the modals of a page and of a button have in common. Nothing carries over to the next opening. */
export interface DialogConfig {
  title?: string;
  hideTitle?: boolean;
  content?: ReactNode;
  /** The least height, in design units. */
  height?: number;
  /** In design units. */
  width?: number;
  cancelText?: string;
  submitText?: string;
  /** What its main button does cannot be taken back. */
  isDestructive?: boolean;
  onSubmit?: () => void;
  /** After the cancel button, the backdrop and the back key. */
  onCancel?: () => void;
  /** False: the back key does not close it. */
  backdropPressToClose?: boolean;
  /** False: a tap on the backdrop does not close it. */
  blankBackPress?: boolean;
  /** False: its buttons leave it open, until the caller hides it. */
  btnAutoHide?: boolean;
  modalStyle?: StyleProp<ViewStyle>;
  modalContentStyle?: StyleProp<ViewStyle>;
}

export interface DialogBodyProps<Config = DialogConfig> {
  config: Config;
  modal: ModalHandle;
}

export const titleOf = ({ title = t('components.sin_21' /* 提示 */) }: Pick<DialogConfig, 'title'>) => title;

/** How the modal of a configuration is named and left. */
export const layerOf = (config: Omit<DialogConfig, 'onSubmit'>): Omit<ModalOptions, 'content'> => ({
  label: titleOf(config),
  closesOnBack: config.backdropPressToClose,
  closesOnBackdrop: config.blankBackPress,
  onDismiss: config.onCancel,
});

/** What a press of one of the dialog's buttons does. */
export const pressOf =
  ({ config, modal }: DialogBodyProps, action?: () => void) =>
  () =>
    config.btnAutoHide === false ? action?.() : modal.close(action);

/** A dialog with the given row of buttons. */
export const ModalCommonBody = ({ config, buttons }: { config: DialogConfig; buttons: readonly DialogButton[] }) => (
  <DialogBox
    title={config.hideTitle ? undefined : titleOf(config)}
    buttons={buttons}
    width={config.width}
    height={config.height}
    style={config.modalStyle}
    contentStyle={config.modalContentStyle}
  >
    {config.content}
  </DialogBox>
);

/** An alert or, with the cancel button, a confirmation. */
export function ModalDialogBody({ canCancel, ...dialog }: DialogBodyProps & { canCancel: boolean }) {
  const { config } = dialog;
  const { cancelText = t('components.pemo_21' /* 取消 */), submitText = t('components.pemo_108' /* 确定 */) } = config;
  const cancel = { text: cancelText, onPress: pressOf(dialog, config.onCancel), isCancel: true };
  const submit = { text: submitText, onPress: pressOf(dialog, config.onSubmit), isDestructive: config.isDestructive };
  return <ModalCommonBody config={config} buttons={canCancel ? [cancel, submit] : [submit]} />;
}

/** A white card that holds the content and nothing else. */
export const ModalCustomBody = ({ config }: { config: Pick<DialogConfig, 'content' | 'modalStyle'> }) => (
  <View style={[styles.custom, config.modalStyle]}>
    <DialogContent>{config.content}</DialogContent>
  </View>
);

const styles = StyleSheet.create({
  custom: {
    alignSelf: 'center',
    width: px2dp(320),
    maxHeight: '100%',
    borderRadius: radius.card,
    backgroundColor: colors.white,
  },
});
