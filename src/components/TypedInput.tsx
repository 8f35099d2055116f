import { type Ref, useReducer, useRef } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

export interface TypedInputProps extends TextInputProps {
  ref?: Ref<TextInput>;
  /** What the owner keeps of the text. */
  value: string;
  /** What the driver means by a text, given what was kept when he began to type: a function of `typedTexts.ts`. */
  read: (typed: string, before: string) => string;
  onChangeText: (meant: string) => void;
  /** Takes no line breaks, though it may be drawn in several lines. */
  isLine?: boolean;
}

/** No keyboard composes these. What a comma means is known only at the end. */
const DIGITS_AND_SIGNS = /^[\d０-９ +.。．-]*$/;

/**
 * Its owner always has what the driver means, so whoever sends the text need not wait. The input shows what he has typed
 * until he leaves it: a keyboard writes a word twice when the text is changed that it is still composing, and `maxLength`
 * would count its letters. A pasted number is put right at once, unless it may go on otherwise, as "3." does.
 */
export function TypedInput(props: Omit<TypedInputProps, 'maxLength'>) {
  const { value, read, onChangeText, onBlur, isLine, ...others } = props;
  // Not a state: that could be drawn later than the owner's text, and the keyboard would see the wrong one in between.
  const draft = useRef<{ typed: string; meant: string; before: string }>(undefined);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  // The owner may have changed his text meanwhile.
  const current = draft.current?.meant === value ? draft.current : undefined;
  const change = (entered: string) => {
    const typed = isLine ? entered.replaceAll('\n', '') : entered;
    const before = current?.before ?? value;
    const meant = read(typed, before);
    const isWhole = DIGITS_AND_SIGNS.test(typed) && read(`${typed}1`, before) === `${meant}1`;
    draft.current = { typed: isWhole ? meant : typed, meant, before };
    redraw();
    onChangeText(meant);
  };
  return (
    <TextInput
      {...others}
      value={current?.typed ?? value}
      onChangeText={change}
      onBlur={(event) => {
        draft.current = undefined;
        redraw();
        onBlur?.(event);
      }}
    />
  );
}
