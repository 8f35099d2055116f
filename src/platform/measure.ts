import type { LayoutChangeEvent } from 'react-native';

/** Where the element that was laid out stands: in its parent, and on the screen. */
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
  pageX: number;
  pageY: number;
}

export declare function measure(event: LayoutChangeEvent, done: (frame: Frame) => void): void;
