import { px2sp, space } from 'orvik-app-basic-module';
import { type Ref, useState } from 'react';
import { Platform, StyleSheet, Text, TextInput, type TextInputProps, useWindowDimensions, View } from 'react-native';
import { colors, textStyles } from '@/shell/base/theme';
import { typedDecimal, typedDigits, typedNumber, typedPhone } from '@/utils/typedNumbers';

export interface TextFields extends Pick<TextInputProps, 'keyboardType' | 'multiline' | 'secureTextEntry'> {
  /** The text that the owner keeps. A row without this key keeps its text itself. */
  initValue?: string | number | null;
  /** Stands in its place until the driver turns to the row: what others may read of it. */
  mask?: string;
  maxLength?: number;
  /** Takes a pasted phone number however it is written, in place of `maxLength`. */
  isPhone?: boolean;
  /** Of a paper or a vehicle, or a card's: `maxLength` counts it without its blanks, which go when the row is left. */
  isNumber?: boolean;
  /** A text that fails this is not taken. */
  regular?: (text: string) => boolean;
  /** A name, whose dot becomes the platform's when the row is left. Every keyboard composes Chinese by itself. */
  isChineseInput?: boolean;
  /** A plate. When the row is left, small letters become capitals, and what was only pasted with it goes. */
  isInCapitals?: boolean;
  /** The same as `secureTextEntry`. */
  password?: boolean;
  onBlurText?: () => void;
  onFocusText?: () => void;
}

export interface TextRowProps extends TextFields, Pick<TextInputProps, 'placeholder' | 'editable' | 'testID'> {
  label?: string;
  isInvalid?: boolean;
  inputRef?: Ref<TextInput>;
  onChange: (text: string) => void;
}

/** A line of an input has room for so many Chinese characters on a narrow phone, unless its driver enlarges them. */
const LONGEST_LINE = 10;

const isLong = (text: string, fontScale: number) =>
  [...text].reduce((width, sign) => width + (sign < '\u{100}' ? 0.5 : 1), 0) * fontScale > LONGEST_LINE;

export function TextRow(props: TextRowProps) {
  const { initValue, mask, regular, label, placeholder = '', editable, multiline, keyboardType } = props;
  const { isPhone, isNumber, isInCapitals } = props;
  // A field setting without a limit says 0 or nothing.
  const maxLength = props.maxLength || undefined;
  const [typed, setTyped] = useState('');
  const isKeptByOwner = 'initValue' in props;
  const shown = isKeptByOwner ? String(initValue ?? '') : typed;
  const { fontScale } = useWindowDimensions();
  const isSecret = props.secureTextEntry || props.password;
  /** Another kind of input would take the focus from a driver who is typing, so this waits until he has done. */
  const [textAtFocus, setTextAtFocus] = useState<string>();
  const hasLines = multiline || (!isSecret && isLong(textAtFocus ?? shown, fontScale));

  /** The texts for which an entered line may stand, the likeliest first. */
  const meant = (line: string) => {
    if (isPhone) return [typedPhone(line, shown)];
    if (keyboardType === 'decimal-pad') return [typedDecimal(line)];
    if (isNumber && keyboardType === 'numeric') return [typedDigits(line, shown, maxLength)];
    const number = typedNumber(line, shown, maxLength);
    // An iPhone puts blanks between the syllables of Chinese that is still being composed, and must find them there.
    return isNumber && !/\s/.test(line) ? [number] : [line, number];
  };

  const change = (entered: string) => {
    const line = multiline ? entered : entered.replaceAll('\n', '');
    // Taking characters back is always possible, also from a loaded value that breaks the rule.
    const isTaken = (text: string) => !regular || shown.startsWith(text) || regular(text);
    const text = meant(line).find(isTaken);
    if (text === undefined) return;
    if (!isKeptByOwner) setTyped(text);
    props.onChange(text);
  };

  // An input that takes no cursor cannot be scrolled, so a long value would be cut.
  if (editable === false && !isSecret) {
    return (
      <Text style={[styles.locked, !(mask || shown) && styles.empty]} selectable testID={props.testID}>
        {mask || shown || placeholder}
      </Text>
    );
  }
  const text = textAtFocus === undefined ? mask || shown : shown;
  return (
    <View style={styles.area}>
      {/* An input would cut a hint that is longer than its line. */}
      {!text && Boolean(placeholder) && (
        <Text style={styles.hint} aria-hidden>
          {placeholder}
        </Text>
      )}
      <TextInput
        ref={props.inputRef}
        style={[styles.input, hasLines && styles.lines, !text && styles.overHint]}
        value={text}
        onChangeText={change}
        onBlur={() => {
          setTextAtFocus(undefined);
          props.onBlurText?.();
        }}
        onFocus={() => {
          setTextAtFocus(shown);
          props.onFocusText?.();
        }}
        placeholder={placeholder}
        placeholderTextColor="transparent"
        readOnly={editable === false}
        multiline={hasLines}
        // Phones would count the letters of a syllable that is still being composed, such as a trailer's 挂.
        maxLength={isPhone || isNumber || isInCapitals ? undefined : maxLength}
        keyboardType={keyboardType}
        secureTextEntry={isSecret}
        autoCapitalize="none"
        autoCorrect={false}
        aria-label={label || placeholder}
        aria-invalid={props.isInvalid}
        testID={props.testID}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, flexShrink: 1, minWidth: 0, minHeight: 44, justifyContent: 'center' },
  hint: { paddingVertical: space.s, fontSize: px2sp(15), color: colors.placeholder },
  input: { ...textStyles.body, flexGrow: 1, minWidth: 0, minHeight: 44, padding: 0 },
  overHint: StyleSheet.absoluteFill,
  // The first line stands beside the label. A phone's input grows with its text by itself.
  lines: { paddingVertical: space.m, ...(Platform.OS === 'web' && { fieldSizing: 'content' }) },
  locked: { ...textStyles.body, flexShrink: 1, paddingVertical: space.s },
  empty: { color: colors.placeholder },
});
