import type { LayoutChangeEvent } from 'react-native';
import type { Frame } from './measure';

export function measure(event: LayoutChangeEvent, done: (frame: Frame) => void) {
  event.currentTarget.measure((x, y, width, height, pageX, pageY) => done({ x, y, width, height, pageX, pageY }));
}
