import { type Ref, useReducer, useRef } from 'react';
import { Keyboard, TextInput, type TextInputProps } from 'react-native';

export interface TypedInputProps extends Omit<TextInputProps, 'maxLength' | 'onChange'> {
  ref?: Ref<TextInput>;
  /** What the owner keeps of the text. */
  value: string;
  /** What the driver means by a text, given what was kept when he began to type: a function of `typedTexts.ts`. */
  read: (typed: string, before: string) => string;
  onChangeText: (meant: string) => void;
  /** Takes no line breaks, though it may be drawn in several lines. */
  isLine?: boolean;
  /** With so many characters the text is full: the keyboard closes, or he would go on with what nobody keeps. */
  fullLength?: number;
}

/**
 * Its owner always has what the driver means, so whoever sends the text need not wait. The input shows what he has typed
 * until he leaves it: a keyboard writes a word twice when the text is changed that it is still composing, and `maxLength`
 * would count its letters. Numbers are composed, too, by keyboards that listen.
 */
export function TypedInput({ value, read, onChangeText, onBlur, isLine, fullLength, ...others }: TypedInputProps) {
  // Not a state: that could be drawn later than the owner's text, and the keyboard would see the wrong one in between.
  const draft = useRef<{ typed: string; meant: string; before: string }>(undefined);
  /** He is composing a word, which takes more room until it is done, or taking characters away. */
  const isUnfinished = useRef(false);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  // The owner may have changed his text meanwhile.
  const current = draft.current?.meant === value ? draft.current : undefined;
  const shown = current?.typed ?? value;
  const change = (entered: string) => {
    const typed = isLine ? entered.replaceAll('\n', '') : entered;
    const before = current?.before ?? value;
    const meant = read(typed, before);
    draft.current = { typed, meant, before };
    redraw();
    onChangeText(meant);
    if (meant.length === fullLength && !isUnfinished.current) Keyboard.dismiss();
  };
  return (
    <TextInput
      {...others}
      value={shown}
      onChange={({ nativeEvent }) => {
        isUnfinished.current = mayGoOn(nativeEvent, shown);
      }}
      onChangeText={change}
      onBlur={(event) => {
        draft.current = undefined;
        redraw();
        onBlur?.(event);
      }}
    />
  );
}

/** Letters before the cursor may become a Chinese word. Only a browser knows when they will not. */
function mayGoOn({ text, isComposing = true }: { text: string; isComposing?: boolean }, former: string) {
  let behind = 0;
  while (behind < former.length && text.at(-1 - behind) === former.at(-1 - behind)) behind++;
  const written = text.slice(0, text.length - behind);
  const isDeletion = text.length < former.length && former.startsWith(written);
  return isDeletion || (isComposing && /[a-z\u2006']$/i.test(written));
}
