import type { LayoutChangeEvent } from 'react-native';
import type { Measure } from './measure';

export function measureOf({ currentTarget }: LayoutChangeEvent): Measure {
  return (done) =>
    currentTarget.measure((x, y, width, height, pageX, pageY) => done({ x, y, width, height, pageX, pageY }));
}
