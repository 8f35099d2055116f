import type { View } from 'react-native';

export function rememberFocus() {
  const element = document.activeElement;
  return () => {
    if (element instanceof HTMLElement) element.focus({ preventScroll: true });
  };
}

export function moveFocusInto(frame: View) {
  if (frame instanceof HTMLElement && !frame.contains(document.activeElement)) frame.focus({ preventScroll: true });
}
