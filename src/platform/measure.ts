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

export type Measure = (done: (frame: Frame) => void) => void;

/** Measures the element of the event, as often as it is called. */
export declare function measureOf(event: LayoutChangeEvent): Measure;
