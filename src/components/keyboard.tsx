/** The one way in which a screen makes room for the keyboard: a `Scroller` somewhere inside an `AboveKeyboard`. */
import type { Ref } from 'react';
import { KeyboardAvoidingView, Platform, ScrollView, type ScrollViewProps, type ViewProps } from 'react-native';

/** Android draws the app behind its keyboard. On iOS the scroller makes room, and a browser shrinks the page. */
export const AboveKeyboard = (props: ViewProps) => (
  <KeyboardAvoidingView {...props} behavior={Platform.OS === 'android' ? 'padding' : undefined} />
);

/** While the keyboard is open a tap on a control acts at once, and a tap beside the controls closes the keyboard. */
export const Scroller = (props: ScrollViewProps & { ref?: Ref<ScrollView> }) => (
  <ScrollView keyboardShouldPersistTaps="handled" automaticallyAdjustKeyboardInsets {...props} />
);
