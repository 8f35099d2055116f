import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';
import type { Frame } from './measure';

/** In the browser a layout event also names its element. */
interface LaidOut {
  layout: LayoutRectangle;
  target: HTMLElement;
}

export function measure(event: LayoutChangeEvent, done: (frame: Frame) => void) {
  const { layout, target } = event.nativeEvent as unknown as LaidOut;
  const { left, top } = target.getBoundingClientRect();
  // In a wide window the client stands in the middle.
  done({ ...layout, pageX: left - document.body.getBoundingClientRect().left, pageY: top });
}
