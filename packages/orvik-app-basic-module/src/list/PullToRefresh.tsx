import { type ReactNode, useState } from 'react';
import { ActivityIndicator, PanResponder, Platform, StyleSheet, View } from 'react-native';
import { basicColors, hostColors } from '../colors';
import { AppBasicModule } from '../texts';
import { useLatest } from '../useLatest';

/** A drag that is shorter may still become a tap. */
const SLOP = 10;
/** How far the finger must pull. */
const FULL_PULL = 90;
const INDICATOR = 36;

interface PullToRefreshProps {
  isRefreshing: boolean;
  isAtTop: () => boolean;
  onRefresh: () => void;
  children: ReactNode;
}

/** Gives a list in the browser the gesture and the indicator that a phone's list has by itself. */
export const PullToRefresh = (props: PullToRefreshProps) =>
  Platform.OS === 'web' ? <BrowserPull {...props} /> : props.children;

function BrowserPull(props: PullToRefreshProps) {
  const latest = useLatest(props);
  /** From 0 to 1 while the finger is down. */
  const [pulled, setPulled] = useState<number>();
  const [{ panHandlers }] = useState(() => {
    let beganAtTop = false;
    return PanResponder.create({
      onStartShouldSetPanResponderCapture: () => {
        beganAtTop = latest.current.isAtTop();
        return false;
      },
      onMoveShouldSetPanResponderCapture: (_event, { dx, dy }) =>
        beganAtTop && latest.current.isAtTop() && dy > Math.max(SLOP, Math.abs(dx)),
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_event, { dy }) => setPulled(Math.max(0, Math.min(dy / FULL_PULL, 1))),
      onPanResponderRelease: (_event, { dy }) => {
        setPulled(undefined);
        if (dy >= FULL_PULL) latest.current.onRefresh();
      },
      onPanResponderTerminate: () => setPulled(undefined),
    });
  });

  const isPulling = pulled !== undefined;
  const shown = props.isRefreshing ? 1 : (pulled ?? 0);
  return (
    <View style={[styles.area, isPulling && styles.pulledArea]} {...panHandlers}>
      {props.children}
      {/* A mouse that lets go over the row where it began would click that row. */}
      {isPulling && <View style={StyleSheet.absoluteFill} />}
      {shown > 0 && (
        <View style={[styles.indicator, { opacity: shown, transform: [{ translateY: shown * 1.5 * INDICATOR }] }]}>
          <ActivityIndicator color={hostColors.themeText} aria-label={AppBasicModule.appData.loadingNow} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  pulledArea: { userSelect: 'none' } as object,
  indicator: {
    position: 'absolute',
    top: -INDICATOR,
    alignSelf: 'center',
    width: INDICATOR,
    height: INDICATOR,
    borderRadius: INDICATOR / 2,
    justifyContent: 'center',
    backgroundColor: basicColors.white,
    boxShadow: '0 1px 5px rgba(0,0,0,0.25)',
    pointerEvents: 'none',
  },
});
