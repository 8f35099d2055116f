import { Observer, observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, KeyboardAvoidingView, Platform, Pressable, StyleSheet, View } from 'react-native';
import { DoubleTapGuard } from './DoubleTapGuard';
import { ErrorBoundary } from './ErrorBoundary';
import { IsAwayContext, Modals, type OpenModal } from './Modals';
import { moveFocusInto, rememberFocus } from './modalFocus';
import { systemBars } from './systemBars';

const FADE_TIME = 120;

interface ModalHostProps {
  /** Adds a listener for the back key; the result removes it. */
  onBackKey: (handler: () => boolean) => () => void;
  children: ReactNode;
}

/** Draws the open modals above its children. The back key is heard only while there is one. */
export const ModalHost = observer(({ onBackKey, children }: ModalHostProps) => {
  const { open, inSight } = Modals;
  const top = inSight.at(-1);
  useEffect(() => {
    if (!top) return;
    return onBackKey(() => {
      top.onBack?.();
      if (top.closesOnBack !== false) top.close(top.onDismiss);
      return true;
    });
  }, [top, onBackKey]);
  return (
    <DoubleTapGuard>
      <Level isCovered={top !== undefined}>{children}</Level>
      {open.map((modal) => (
        <Level key={modal.id} isCovered={modal !== top} isAway={!inSight.includes(modal)}>
          <Layer modal={modal} isTop={modal === top} />
        </Level>
      ))}
    </DoubleTapGuard>
  );
});

/** While it is covered, keyboards and screen readers cannot reach it; afterwards the focus is where it was. */
function Level({ isCovered, isAway, children }: { isCovered: boolean; isAway?: boolean; children: ReactNode }) {
  const giveFocusBack = useRef<() => void>(undefined);
  useLayoutEffect(() => {
    if (isCovered) return;
    giveFocusBack.current?.();
    return () => {
      giveFocusBack.current = rememberFocus();
    };
  }, [isCovered]);
  return (
    // Else Android would create this view only while it is covered, and move all its children for each dialog.
    <View
      style={[StyleSheet.absoluteFill, isAway && styles.away]}
      collapsable={false}
      aria-hidden={isCovered}
      {...{ inert: isCovered }}
    >
      {children}
    </View>
  );
}

function Layer({ modal, isTop }: { modal: OpenModal; isTop: boolean }) {
  const { position = 'middle', closesOnBackdrop = true } = modal;
  const frame = useRef<View>(null);
  const [opacity] = useState(() => new Animated.Value(modal.isFirst ? 0 : 1));
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: FADE_TIME, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [opacity]);
  useEffect(() => {
    if (isTop && frame.current) moveFocusInto(frame.current);
  }, [isTop]);
  return (
    <Animated.View style={[styles.layer, !modal.isClear && styles.dark, { opacity }]}>
      <Pressable
        style={StyleSheet.absoluteFill}
        aria-hidden
        tabIndex={-1}
        onPress={() => closesOnBackdrop && modal.close(modal.onDismiss)}
        testID="backdrop"
      />
      <KeyboardAvoidingView
        style={styles.aboveKeyboard}
        behavior="padding"
        // The keyboard may cover the room that a sheet leaves for the system's bar.
        keyboardVerticalOffset={position === 'bottom' ? -systemBars.lower : 0}
      >
        <View
          ref={frame}
          style={[styles.frame, styles[position]]}
          role="dialog"
          aria-modal
          aria-label={modal.label}
          tabIndex={-1}
          testID="dialog"
        >
          <ErrorBoundary pressEvent={modal.close}>
            <IsAwayContext value={modal.isAway}>
              <Observer>{() => modal.content(modal)}</Observer>
            </IsAwayContext>
          </ErrorBoundary>
        </View>
      </KeyboardAvoidingView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  away: { display: 'none' },
  layer: { flex: 1 },
  dark: { backgroundColor: 'rgba(0,0,0,0.3)' },
  aboveKeyboard: { flex: 1, pointerEvents: 'box-none' },
  frame: { flex: 1, pointerEvents: 'box-none', outlineWidth: 0 },
  middle: { alignItems: 'center', justifyContent: 'center' },
  bottom: { justifyContent: 'flex-end' },
  full: {},
});
