import { useEffect, useRef, useState } from 'react';
import {
  type AccessibilityActionEvent,
  Animated,
  Easing,
  type GestureResponderEvent,
  PanResponder,
  Platform,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { basicColors } from '../colors';
import { px2sp } from '../scale';
import { useLatest } from '../useLatest';

const ROW_HEIGHT = 44;
/** A row holds two lines, also with the phone's large font. */
const LINE_HEIGHT = 20;
/** Rows that are seen above the chosen one, and below it. */
const SIDE_ROWS = 2;
/** A fling goes as far as the finger would have in this time, in ms. */
const FLING_TIME = 220;
/** On a wheel with more rows a brisk fling goes as many times farther, or the end would be out of reach. */
const USUAL_LENGTH = 100;
/** A finger that has rested this long before it lifts does not fling, in ms. */
const REST_TIME = 80;
/** A finger that moves less has tapped. */
const TAP_SLOP = 6;
/** What one notch of a mouse wheel reports, roughly; a touch pad reports many small steps. */
const NOTCH = 110;

export interface WheelProps {
  /** What screen readers call the wheel. */
  label: string;
  /** The rows. They are told apart by position: two may read alike. */
  items: readonly string[];
  index: number;
  /** Asks for another row as soon as the finger lifts. The wheel then rolls to whatever `index` says. */
  onChange: (index: number) => void;
}

/** One column to choose from by dragging, flinging or tapping, with the mouse wheel, the keys or a screen reader. */
export function Wheel({ label, items, index, onChange }: WheelProps) {
  const within = (row: number) => Math.max(0, Math.min(row, items.length - 1));
  const choose = (row: number) => {
    if (within(row) !== index) onChange(within(row));
  };
  const { position, middleRow, panHandlers } = useRolling(index, items.length, within, choose);
  const browserHandlers = useBrowserInput(items.length, (rows) => choose(index + rows));

  const first = Math.max(0, within(middleRow) - SIDE_ROWS - 1);
  const translateY = position.interpolate({
    inputRange: [0, 1],
    outputRange: [SIDE_ROWS * ROW_HEIGHT, (SIDE_ROWS - 1) * ROW_HEIGHT],
  });
  return (
    <View
      style={styles.wheel}
      accessible
      role={Platform.OS === 'web' ? 'spinbutton' : 'slider'}
      aria-label={label}
      aria-valuetext={items[index]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) =>
        choose(index + (nativeEvent.actionName === 'increment' ? 1 : -1))
      }
      {...panHandlers}
      {...browserHandlers}
    >
      <View style={styles.band} />
      <Animated.View style={[styles.rows, { transform: [{ translateY }] }]} aria-hidden>
        {items.slice(first, within(middleRow) + SIDE_ROWS + 2).map((text, offset) => {
          const row = first + offset;
          return (
            <View key={row} style={[styles.row, { top: row * ROW_HEIGHT }]}>
              <Text
                style={[styles.text, row === middleRow && styles.chosenText]}
                numberOfLines={2}
                maxFontSizeMultiplier={ROW_HEIGHT / (2 * LINE_HEIGHT)}
                selectable={false}
              >
                {text}
              </Text>
            </View>
          );
        })}
      </Animated.View>
    </View>
  );
}

/** Where the wheel stands, counted in rows: under the finger while it is held, else on its way to `index`. */
function useRolling(index: number, count: number, within: (row: number) => number, choose: (row: number) => void) {
  const [position] = useState(() => new Animated.Value(index));
  const [middleRow, setMiddleRow] = useState(index);
  const [isHeld, setHeld] = useState(false);
  const latest = useLatest({ count, within, choose });

  useEffect(() => {
    const listener = position.addListener(({ value }) => setMiddleRow(Math.round(value)));
    return () => position.removeListener(listener);
  }, [position]);

  useEffect(() => {
    if (isHeld) return;
    // Not on the native driver: which rows are drawn has to follow every frame.
    const rolling = Animated.timing(position, {
      toValue: index,
      duration: 280,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    });
    rolling.start();
    return rolling.stop;
  }, [position, index, isHeld]);

  const [{ panHandlers }] = useState(() => {
    let heldAt = 0;
    let movedAt = 0;
    const draggedTo = (dy: number) => heldAt - dy / ROW_HEIGHT;
    const tappedRow = ({ nativeEvent }: GestureResponderEvent) =>
      heldAt + nativeEvent.locationY / ROW_HEIGHT - SIDE_ROWS - 0.5;
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => {
        position.stopAnimation((value) => {
          heldAt = value;
        });
        setHeld(true);
      },
      onPanResponderMove: (_event, { dy }) => {
        movedAt = performance.now();
        position.setValue(latest.current.within(draggedTo(dy)));
      },
      onPanResponderRelease: (event, { dy, vy }) => {
        const fling = performance.now() - movedAt < REST_TIME ? flung(vy, latest.current.count) : 0;
        latest.current.choose(Math.round(Math.abs(dy) < TAP_SLOP ? tappedRow(event) : draggedTo(dy + fling)));
        setHeld(false);
      },
      onPanResponderTerminate: () => setHeld(false),
    });
  });

  return { position, middleRow, panHandlers };
}

/** How far a fling goes. A gentle one reaches the rows next door on every wheel. Speeds are in pixels per ms. */
const flung = (speed: number, count: number) =>
  speed * FLING_TIME * Math.max(1, Math.min(Math.abs(speed), 1) * (count / USUAL_LENGTH));

/** The keys and the mouse wheel, which only a browser has. */
function useBrowserInput(count: number, turn: (rows: number) => void) {
  const scrolled = useRef(0);
  if (Platform.OS !== 'web') return undefined;
  const page = 2 * SIDE_ROWS + 1;
  const rowsOfKey: Record<string, number> = {
    ArrowUp: -1,
    ArrowDown: 1,
    PageUp: -page,
    PageDown: page,
    Home: -count,
    End: count,
  };
  return {
    tabIndex: 0 as const,
    onKeyDown(event: { key: string; preventDefault(): void }) {
      const rows = rowsOfKey[event.key];
      if (!rows) return;
      event.preventDefault();
      turn(rows);
    },
    onWheel({ deltaY }: { deltaY: number }) {
      scrolled.current += deltaY;
      const distance = Math.abs(scrolled.current);
      if (distance < ROW_HEIGHT) return;
      turn(Math.sign(scrolled.current) * Math.max(1, Math.round(distance / NOTCH)));
      scrolled.current = 0;
    },
  };
}

const styles = StyleSheet.create({
  wheel: {
    flex: 1,
    height: (2 * SIDE_ROWS + 1) * ROW_HEIGHT,
    overflow: 'hidden',
    outlineOffset: -2,
    // Else a phone's browser takes the drag for itself.
    ...Platform.select({ web: { touchAction: 'none' } }),
  },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: SIDE_ROWS * ROW_HEIGHT,
    height: ROW_HEIGHT,
    backgroundColor: basicColors.pill,
    pointerEvents: 'none',
  },
  rows: { flex: 1, pointerEvents: 'none' },
  row: { position: 'absolute', left: 0, right: 0, height: ROW_HEIGHT, justifyContent: 'center' },
  text: { textAlign: 'center', fontSize: px2sp(15), lineHeight: LINE_HEIGHT, color: basicColors.placeholder },
  chosenText: { color: basicColors.text, fontWeight: 'bold' },
});
