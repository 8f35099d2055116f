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
 * Its owner always has what the driver means, so whoever sends the text need not wait. The input shows what he has typed
 * until he leaves it: a keyboard writes a word twice when the text is changed that it is still composing, and `maxLength`
 * would count its letters. Numbers are composed, too, by keyboards that listen. A full text ends the typing, or he would
 * go on with what nobody keeps.
 */
export function TypedInput(props: TypedInputProps) {
  const { ref, value, read, maxLength, fullLength, takesDecimals, onChangeText, onBlur, isLine, ...others } = props;
  const input = useRef<TextInput>(null);
  // After each drawing: an input that gets several lines is another one.
  useImperativeHandle(ref, () => input.current as TextInput);
  // Not a state: that could be drawn later than the owner's text, and the keyboard would see the wrong one in between.
  const draft = useRef<{ typed: string; meant: string; before: string }>(undefined);
  /** Whether what was typed last belongs to a word that is being composed. Only a browser says it. */
  const isComposing = useRef<boolean>(undefined);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  // The owner may have changed his text meanwhile.
  const current = draft.current?.meant === value ? draft.current : undefined;
  const shown = current?.typed ?? value;
  const change = (entered: string) => {
    const typed = isLine ? entered.replaceAll('\n', '') : entered;
    const before = current?.before ?? value;
    const whole = read(typed);
    // What the platform holds may be longer than the field allows: then it loses only what the driver takes back.
    const room = Math.max(maxLength || Number.POSITIVE_INFINITY, before.length);
    const meant = cutTo(whole, room);
    draft.current = { typed, meant, before };
    redraw();
    onChangeText(meant);
    const isFull = whole.length === fullLength || whole.length >= room;
    if (!isFull || mayGoOn(shown, draft.current, isComposing.current)) return;
    // What a phone fills in may also come into an input that has been left.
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
        // Where a further digit would be the first decimal, "31." would become "31", and then "315".
        const isHalf = takesDecimals && read(`${shown}5`) === `${value}.5`;
        if (!isHalf) draft.current = undefined;
        redraw();
        onBlur?.(event);
      }}
    />
  );
}

/** Whether he is taking characters away, composing a word, or correcting the middle while there is room for all. */
function mayGoOn(former: string, { typed, meant }: { typed: string; meant: string }, isComposing?: boolean) {
  let start = 0;
  while (start < typed.length && typed[start] === former[start]) start++;
  let end = typed.length;
  for (let last = former.length; end > start && last > start && typed[end - 1] === former[last - 1]; last--) end--;
  // Letters beside the cursor may become a Chinese word, and digits that were heard are written once more at the end.
  const unfinished = isComposing ? /[\da-z\u2006']/i : /[a-z\u2006']/i;
  const isInWord = isComposing !== false && unfinished.test(typed.slice(end - 1, end + 1));
  return start === end || isInWord || (end < typed.length && typed.length <= meant.length);
}
