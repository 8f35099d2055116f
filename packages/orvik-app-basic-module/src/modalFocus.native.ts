import { AccessibilityInfo, Keyboard, type View } from 'react-native';

/** A keyboard would hide the modal, and it must not come up again by itself. */
export function rememberFocus() {
  Keyboard.dismiss();
  return () => {};
}

export function moveFocusInto(frame: View) {
  AccessibilityInfo.sendAccessibilityEvent(frame, 'focus');
}
