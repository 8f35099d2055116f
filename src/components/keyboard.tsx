/** The one way in which a screen makes room for the keyboard: a `Scroller` somewhere inside an `AboveKeyboard`. */
import { space } from 'orvik-app-basic-module';
import { type Ref, useImperativeHandle, useRef } from 'react';
import {
  KeyboardAvoidingView,
  type KeyboardAvoidingViewProps,
  Platform,
  ScrollView,
  type ScrollViewProps,
  TextInput,
} from 'react-native';
import { AppGlobal } from '@/shell/base/AppGlobal';

/** Phones draw the client behind their keyboard. A browser shrinks the page. */
export const AboveKeyboard = (props: KeyboardAvoidingViewProps) => (
  <KeyboardAvoidingView behavior="padding" {...props} />
);

/** For a page that ends with a foot: the keyboard may cover the room that the foot leaves for the system's bar. */
export const aboveFootEdge = { keyboardVerticalOffset: -AppGlobal.SafetyHeight };

type ScrollerProps = ScrollViewProps & { ref?: Ref<ScrollView> };

/** While the keyboard is open a tap on a control acts at once, and a tap beside the controls closes the keyboard. */
const SystemScroller = (props: ScrollerProps) => <ScrollView keyboardShouldPersistTaps="handled" {...props} />;

/** In ms. The scroller shrinks while an iPhone's keyboard rises, and cannot scroll far enough before that has ended. */
const RISING_TIME = 400;

/** Scrolls the focused input back into sight when the keyboard has opened. Android's scroller does this by itself. */
function IPhoneScroller({ ref, ...props }: ScrollerProps) {
  const scroller = useRef<ScrollView>(null);
  const height = useRef(0);
  useImperativeHandle(ref, () => scroller.current as ScrollView, []);
  return (
    <SystemScroller
      {...props}
      ref={scroller}
      onLayout={(event) => {
        const { layout } = event.nativeEvent;
        if (layout.height < height.current) setTimeout(() => showFocusedInput(scroller.current), RISING_TIME);
        height.current = layout.height;
        props.onLayout?.(event);
      }}
    />
  );
}

export const Scroller = Platform.OS === 'ios' ? IPhoneScroller : SystemScroller;

function showFocusedInput(scroller: ScrollView | null) {
  const area = scroller?.getNativeScrollRef();
  const input = TextInput.State.currentlyFocusedInput();
  // The keyboard also shrinks the scrollers of the scenes below, which do not contain the focused input.
  if (!scroller || !area || !input || !area.contains(input)) return;
  const { top, bottom } = area.getBoundingClientRect();
  const field = input.getBoundingClientRect();
  // Of a field that is higher than the scroller, the beginning is shown.
  const hidden = Math.min(field.bottom + space.l - bottom, field.top - top);
  if (hidden > 0) scroller.scrollTo({ y: area.scrollTop + hidden });
}
