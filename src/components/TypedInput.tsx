import { useRowPress } from 'orvik-app-basic-module';
import { type Ref, useImperativeHandle, useReducer, useRef } from 'react';
import { Keyboard, Platform, TextInput, type TextInputProps } from 'react-native';
import { goToEnd } from '@/platform/textArea';
import { cutTo, type InputOptions } from '@/utils/cleanInput';

export interface TypedInputProps extends InputOptions, Omit<TextInputProps, 'maxLength' | 'onChange'> {
  ref?: Ref<TextInput>;
  /** What the owner keeps of the text. */
  value: string;
  onChangeText: (meant: string) => void;
  /** Takes no line breaks, though it may be drawn in several lines. */
  isLine?: boolean;
}

/**
 * The owner gets the cleaned text with each key press. But until the driver leaves the input, it shows what he typed:
 * if the text changes while a keyboard composes a word (or a dictated number), the keyboard writes that twice. There is
 * no `maxLength`, which would count the letters of such a word; instead a full text ends the typing.
 */
export function TypedInput(props: TypedInputProps) {
  const { ref, value, read, maxLength, fullLength, takesDecimals, onChangeText, onBlur, isLine, ...others } = props;
  const input = useRef<TextInput>(null);
  // Updated after each drawing, since an input that gets several lines is replaced by another one.
  useImperativeHandle(ref, () => input.current as TextInput);
  // Not a state: that could be drawn later than the owner's text, and the keyboard would see the wrong one in between.
  const draft = useRef<{ typed: string; meant: string; before: string }>(undefined);
  /** Whether the last key press belongs to a word that is still being composed. Only browsers report this. */
  const isComposing = useRef<boolean>(undefined);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  // The owner may have changed his text meanwhile.
  const current = draft.current?.meant === value ? draft.current : undefined;
  const shown = current?.typed ?? value;
  const change = (entered: string) => {
    const typed = isLine ? entered.replaceAll('\n', '') : entered;
    const before = current?.before ?? value;
    const whole = read(typed);
    // The platform's text may be longer than the field allows. Then it is not cut: only the driver shortens it.
    const room = Math.max(maxLength || Number.POSITIVE_INFINITY, before.length);
    const meant = cutTo(whole, room);
    draft.current = { typed, meant, before };
    redraw();
    onChangeText(meant);
    const isFull = whole.length === fullLength || whole.length >= room;
    if (!isFull || mayGoOn(shown, draft.current, isComposing.current)) return;
    // Not left to `onBlur`: a phone may also fill in a text while the input has no focus.
    draft.current = undefined;
    input.current?.blur();
  };
  const pressBeside = () => {
    // While he types, a tap beside the input closes a phone's keyboard, as elsewhere on the page.
    const isTyping = Keyboard.isVisible() && input.current?.isFocused();
    // Android's back key closes the keyboard and leaves the input its focus: to focus it once more would open nothing.
    if (isTyping || Platform.OS === 'android') input.current?.blur();
    if (isTyping || input.current?.isFocused()) return;
    input.current?.focus();
    if (others.multiline) goToEnd(input.current);
  };
  useRowPress(pressBeside);
  return (
    <TextInput
      {...others}
      ref={input}
      value={shown}
      onChange={({ nativeEvent }) => {
        isComposing.current = (nativeEvent as { isComposing?: boolean }).isComposing;
      }}
      onChangeText={change}
      onBlur={(event) => {
        // "31." stays as it was typed: if it became "31" here, the driver's next digit would make it "315".
        const isHalf = takesDecimals && read(`${shown}5`) === `${value}.5`;
        if (!isHalf) draft.current = undefined;
        redraw();
        onBlur?.(event);
      }}
    />
  );
}

/** Whether the driver is deleting, composing a word, or correcting the middle of a text that is not too long yet. */
function mayGoOn(former: string, { typed, meant }: { typed: string; meant: string }, isComposing?: boolean) {
  let start = 0;
  while (start < typed.length && typed[start] === former[start]) start++;
  let end = typed.length;
  for (let last = former.length; end > start && last > start && typed[end - 1] === former[last - 1]; last--) end--;
  // Letters beside the cursor may still become a Chinese word, and a keyboard writes dictated digits again at the end.
  const unfinished = isComposing ? /[\da-z\u2006']/i : /[a-z\u2006']/i;
  const isInWord = isComposing !== false && unfinished.test(typed.slice(end - 1, end + 1));
  return start === end || isInWord || (end < typed.length && typed.length <= meant.length);
}
