import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { BOUNCE_TIME } from './OnceTouch';
import { Toast } from './Toast';

/** In ms, from the finger's landing. What changes on the screen within this time was changed by that tap. */
const EFFECT_TIME = 2 * BOUNCE_TIME;
/** How far from the first half of a double tap the second may land. */
const REACH = 48;
/** The shield's time is counted in steps: a long redraw, behind which a second tap may be waiting, uses up only one. */
const STEPS = 4;

interface Tap {
  y: number;
  time: number;
}

let lastTap: Tap | undefined;
const shielded = observable.box<Tap | undefined>(undefined, { deep: false });

const shield = (tap: Tap | undefined) => runInAction(() => shielded.set(tap));

/**
 * Call it when something else has come to lie under the finger: the second half of a double tap must not reach that.
 */
export function shieldLastTap() {
  if (lastTap && performance.now() - lastTap.time < EFFECT_TIME) shield(lastTap);
}

const tapOf = ({ nativeEvent }: GestureResponderEvent): Tap => ({ y: nativeEvent.pageY, time: performance.now() });

/** For an element above the guard that goes away when it is tapped. */
export const shieldTap = (event: GestureResponderEvent) => shield(tapOf(event));

function noteTap(event: GestureResponderEvent) {
  lastTap = tapOf(event);
  Toast.noteTouch();
  return false;
}

/** Fills the screen. A shield covers only the strip around the last tap: everything else reacts to a touch at once. */
export const DoubleTapGuard = ({ children }: { children: ReactNode }) => (
  <View style={styles.whole} onStartShouldSetResponderCapture={noteTap}>
    {children}
    <Shield />
  </View>
);

const Shield = observer(() => {
  const tap = shielded.get();
  const [isTouched, setTouched] = useState(false);
  // The time starts when the shield is drawn, which may be late on a slow phone. The shield stays while a finger is on
  // it: otherwise a browser would pass that touch on to what lies below.
  useEffect(() => {
    if (!tap || isTouched) return;
    let stepsLeft = STEPS;
    const timer = setInterval(() => --stepsLeft === 0 && shield(undefined), BOUNCE_TIME / STEPS);
    return () => clearInterval(timer);
  }, [tap, isTouched]);
  if (!tap) return null;
  return (
    <View
      testID="tapShield"
      style={[styles.shield, { top: tap.y - REACH }]}
      onStartShouldSetResponder={() => true}
      onResponderGrant={() => setTouched(true)}
      onResponderRelease={() => setTouched(false)}
      onResponderTerminate={() => setTouched(false)}
    />
  );
});

const styles = StyleSheet.create({
  whole: { flex: 1, overflow: 'hidden' },
  shield: { position: 'absolute', left: 0, right: 0, height: 2 * REACH },
});
