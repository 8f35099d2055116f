import { type ReactNode, useRef } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { Toast } from './Toast';

/** For a control that may be used again at once, in ms: it outlasts a bounce of the finger, not a change of mind. */
export const BOUNCE_TIME = 400;

export interface OnceTouchProps extends Omit<PressableProps, 'onPress' | 'style' | 'children' | 'disabled'> {
  onPress?: () => void;
  /** How long further presses are ignored after one, in ms. */
  onceTouchTime?: number;
  /** A new value ends that time at once: the next press is no repeat of the last. */
  round?: number | string;
  disable?: boolean;
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A button that takes one press and ignores a quick second one. */
export function OnceTouch({
  onPress,
  onceTouchTime = 1500,
  round,
  disable = false,
  activeOpacity,
  style,
  ...others
}: OnceTouchProps) {
  const last = useRef({ round, readyAt: 0 });
  const isReady = () => round !== last.current.round || performance.now() >= last.current.readyAt;
  const press = () => {
    if (!isReady()) return;
    const pressedAt = performance.now();
    last.current = { round, readyAt: pressedAt + onceTouchTime };
    // A screen reader and a keyboard press without a touch.
    Toast.notePress();
    const earlierMessage = Toast.message;
    onPress?.();
    // A press that was refused has done nothing, so the next one is no repeat of it.
    const isRefused = Toast.message?.kind === 'fail' && Toast.message !== earlierMessage;
    if (isRefused) last.current.readyAt = pressedAt + Math.min(onceTouchTime, BOUNCE_TIME);
  };
  return (
    <Pressable
      accessibilityRole="button"
      {...others}
      disabled={disable}
      onPress={press}
      style={({ pressed }) => [style, pressed && isReady() && { opacity: activeOpacity || 0.5 }]}
    />
  );
}
