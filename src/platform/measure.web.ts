import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';
import type { Measure } from './measure';

/** In the browser a layout event also names its element. */
interface LaidOut {
  layout: LayoutRectangle;
  target: HTMLElement;
}

export function measureOf(event: LayoutChangeEvent): Measure {
  const { layout, target } = event.nativeEvent as unknown as LaidOut;
  return (done) => {
    const { left, top } = target.getBoundingClientRect();
    // In a wide window the client stands in the middle.
    done({ ...layout, pageX: left - document.body.getBoundingClientRect().left, pageY: top });
  };
}
