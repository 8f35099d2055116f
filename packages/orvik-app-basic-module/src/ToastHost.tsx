import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import {
  AccessibilityInfo,
  ActivityIndicator,
  type GestureResponderEvent,
  Platform,
  Pressable,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { basicColors } from './colors';
import { shieldTap } from './DoubleTapGuard';
import { px2dp, px2sp, radius, space } from './scale';
import { Toast, type ToastKind, type ToastMessage } from './Toast';

const marks: Record<ToastKind, string | undefined> = { plain: undefined, info: undefined, success: '✓', fail: '!' };

/**
 * A touch that closes a refusal reaches nothing below it: there may be a button that would cost the driver his work.
 */
function answer(event: GestureResponderEvent) {
  Toast.noteTouch({ isAnswer: true });
  if (!Toast.message) shieldTap(event);
}

/**
 * Draws the toasts above everything else. Only a refusal takes touches; all others go through. Messages lie over the title
 * bar, where they hide no field.
 */
export const ToastHost = observer(({ top }: { top: number }) => {
  const { explanation } = Toast;
  const messages: typeof Toast.messages = explanation ? [{ kind: 'info', text: explanation }] : Toast.messages;
  const tellsOfRefusal = messages.some(({ kind }) => kind === 'fail');
  const loading = Toast.loadings.at(-1);
  return (
    <View style={styles.layer}>
      {messages.length > 0 && (
        <Pressable
          style={[styles.messages, { top: top + space.xs / 2 }, !tellsOfRefusal && styles.untouchable]}
          accessible={false}
          tabIndex={-1}
          onPress={answer}
          testID={tellsOfRefusal ? 'refusal' : undefined}
        >
          {messages.map((shown) => (
            <Message key={shown.kind + shown.text} message={shown} />
          ))}
        </Pressable>
      )}
      {loading && (
        <View style={[styles.loading, styles.untouchable]} role="status" testID="loading">
          <ActivityIndicator color={basicColors.white} size="large" />
          <Text style={styles.loadingText}>{loading.text}</Text>
        </View>
      )}
    </View>
  );
});

function Message({ message }: { message: ToastMessage }) {
  const { kind, text } = message;
  const mark = marks[kind];
  // Android and browsers read out by themselves what is live.
  useEffect(() => {
    if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibility(message.text);
  }, [message]);
  return (
    <View style={styles.message} role="alert" aria-live="assertive">
      {mark && (
        <Text style={[styles.mark, kind === 'fail' && styles.fault]} allowFontScaling={false} aria-hidden>
          {mark}
        </Text>
      )}
      <Text style={styles.text} testID="toast">
        {text}
      </Text>
    </View>
  );
}

const MARK = 22;

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  untouchable: { pointerEvents: 'none' },
  messages: {
    position: 'absolute',
    left: space.s,
    right: space.s,
    minHeight: px2dp(44),
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    rowGap: space.s,
    borderRadius: radius.card,
    justifyContent: 'center',
    backgroundColor: basicColors.text,
  },
  message: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  mark: {
    width: MARK,
    flexShrink: 0,
    marginRight: space.m,
    borderRadius: MARK / 2,
    overflow: 'hidden',
    textAlign: 'center',
    lineHeight: MARK,
    fontSize: px2sp(15),
    fontWeight: 'bold',
    color: basicColors.text,
    backgroundColor: basicColors.white,
  },
  fault: { color: basicColors.white, backgroundColor: basicColors.alert },
  text: { flexShrink: 1, color: basicColors.white, fontSize: px2sp(15), fontWeight: 'bold' },
  loading: {
    minWidth: px2dp(120),
    padding: space.xl,
    borderRadius: radius.card,
    alignItems: 'center',
    backgroundColor: 'rgba(0,0,0,0.78)',
  },
  loadingText: { marginTop: space.m, color: basicColors.white, fontSize: px2sp(15) },
});
