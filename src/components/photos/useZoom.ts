import { useRef, useState } from 'react';
import { type GestureResponderEvent, useWindowDimensions } from 'react-native';
import { moveZoom, NO_ZOOM, type Point, type Stage } from './zoom';

/** How far a finger may slip in a tap. */
const TAP_SLIP = 8;

/** Where the fingers are, and how far apart; one finger has no spread. */
interface Grip extends Point {
  spread: number;
}

/** Lets fingers, or a mouse and its wheel, move and enlarge a picture whose frame is in the middle of the window. */
export function useZoom(stage: Stage, onTap?: () => void) {
  const [zoom, setZoom] = useState(NO_ZOOM);
  const gesture = useRef({ grip: { x: 0, y: 0, spread: 0 }, travel: 0 });
  const window = useWindowDimensions();
  const pointAt = (pageX: number, pageY: number) => ({ x: pageX - window.width / 2, y: pageY - window.height / 2 });

  function gripOf({ nativeEvent }: GestureResponderEvent): Grip {
    const [one = nativeEvent, other = one] = nativeEvent.touches;
    const spread = Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY);
    return { ...pointAt((one.pageX + other.pageX) / 2, (one.pageY + other.pageY) / 2), spread };
  }

  /** Called when a finger is added or lifted, so that the picture does not jump to the new middle of the fingers. */
  function regrip(event: GestureResponderEvent) {
    gesture.current.grip = gripOf(event);
    if (gesture.current.grip.spread > 0) gesture.current.travel = Number.POSITIVE_INFINITY;
  }

  const handlers = {
    onStartShouldSetResponder: () => true,
    onResponderGrant(event: GestureResponderEvent) {
      gesture.current = { grip: gripOf(event), travel: 0 };
    },
    onResponderStart: regrip,
    onResponderEnd: regrip,
    onResponderMove(event: GestureResponderEvent) {
      const { grip: from, travel } = gesture.current;
      const to = gripOf(event);
      gesture.current = { grip: to, travel: travel + Math.hypot(to.x - from.x, to.y - from.y) };
      setZoom((last) => moveZoom(last, stage, from, to, from.spread && to.spread ? to.spread / from.spread : 1));
    },
    onResponderRelease(event: GestureResponderEvent) {
      // Keeps a browser from following the touch with a click on whatever the tap uncovers.
      event.preventDefault();
      if (gesture.current.travel < TAP_SLIP) onTap?.();
    },
    onWheel({ pageX, pageY, deltaY }: { pageX: number; pageY: number; deltaY: number }) {
      const point = pointAt(pageX, pageY);
      setZoom((last) => moveZoom(last, stage, point, point, Math.exp(-deltaY / 400)));
    },
  };
  const transform = [{ translateX: zoom.x }, { translateY: zoom.y }, { scale: zoom.scale }];
  return { zoom, handlers, pictureStyle: { ...stage.picture, transform } };
}
