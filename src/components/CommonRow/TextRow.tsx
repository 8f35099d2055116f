import { px2sp, space } from 'orvik-app-basic-module';
import { type Ref, useLayoutEffect, useRef, useState } from 'react';
import {
  Platform,
  StyleSheet,
  Text,
  type TextInput,
  type TextInputProps,
  useWindowDimensions,
  View,
} from 'react-native';
import { BEING_CHOSEN, secretInput, TYPED_ONLY } from '@/components/PasswordEye';
import { TypedInput } from '@/components/TypedInput';
import { fitLines } from '@/platform/textArea';
import { colors, textStyles } from '@/shell/base/theme';
import { inputOptionsOf } from './inputOptions';

export interface TextFields extends Pick<TextInputProps, 'keyboardType' | 'multiline' | 'secureTextEntry'> {
  /** The text that the owner keeps. A row without this key keeps its text itself. */
  initValue?: string | number | null;
  /** Shown instead of the text until the driver opens the row: the part of it that others may read. */
  mask?: string;
  /** A text that is longer is cut; a number that is longer is refused. */
  maxLength?: number;
  /** Takes a phone number however it is written. */
  isPhone?: boolean;
  /** The number of a paper or a vehicle. With the keyboard `numeric` it has digits only. */
  isNumber?: boolean;
  /** A text that fails this is refused, also in a row without a `submitReg`. */
  regular?: (text: string) => boolean;
  /** For a name: its dot is changed to the one that the platform uses. Chinese can be typed without this, too. */
  isChineseInput?: boolean;
  /** A plate. */
  isInCapitals?: boolean;
  /** The same as `secureTextEntry`. */
  password?: boolean;
  /** For an existing password, which the driver must know: the phone does not fill it in. */
  isTypedOnly?: boolean;
  onBlurText?: () => void;
  onFocusText?: () => void;
}

export interface TextRowProps
  extends TextFields,
    Pick<TextInputProps, 'placeholder' | 'editable' | 'autoComplete' | 'testID'> {
  label?: string;
  unit?: string;
  /** Makes a password readable. */
  isSecretShown?: boolean;
  isInvalid?: boolean;
  inputRef?: Ref<TextInput>;
  onChange: (text: string) => void;
}

/** A line of an input has room for so many Chinese characters on a narrow phone, unless its driver enlarges them. */
const LONGEST_LINE = 10;

/** A digit is a little wider than half a Chinese character, so the number of a bank card needs a second line. */
const isLong = (text: string, fontScale: number) =>
  [...text].reduce((width, sign) => width + (sign < '\u{100}' ? 0.55 : 1), 0) * fontScale > LONGEST_LINE;

export function TextRow(props: TextRowProps) {
  const { initValue, mask, label, placeholder = '', editable, multiline, isSecretShown } = props;
  const [typed, setTyped] = useState('');
  const isKeptByOwner = 'initValue' in props;
  const shown = isKeptByOwner ? String(initValue ?? '') : typed;
  const { fontScale } = useWindowDimensions();
  const isSecret = props.secureTextEntry || props.password;
  // A payment password has digits alone.
  const isTypedOnly = props.isTypedOnly || props.keyboardType === 'numeric';
  /** While the driver types, this text decides between one line and several: a change would take the focus from him. */
  const [textAtFocus, setTextAtFocus] = useState<string>();
  const hasLines = multiline || (!isSecret && isLong(textAtFocus ?? shown, fontScale));
  const area = useRef<View>(null);
  const grow = () => fitLines(area.current);
  useLayoutEffect(grow);

  const change = (text: string) => {
    // Needed here, too: the owner does not keep a line break at the end, so typing one redraws nothing.
    if (multiline) grow();
    if (!isKeptByOwner) setTyped(text);
    props.onChange(text);
  };

  // A locked value is a plain text: a locked input could not be scrolled, and would cut a long value.
  if (editable === false && !isSecret) {
    return (
      <Text style={[styles.locked, !(mask || shown) && styles.empty]} selectable testID={props.testID}>
        {mask || shown || placeholder}
      </Text>
    );
  }
  const text = textAtFocus === undefined ? mask || shown : shown;
  return (
    <View ref={area} style={styles.area} onLayout={grow}>
      {/* The placeholder is a text of its own, since an input would cut one that is longer than its line. */}
      {!text && Boolean(placeholder) && (
        <Text style={styles.hint} aria-hidden>
          {placeholder}
        </Text>
      )}
      <TypedInput
        ref={props.inputRef}
        style={[styles.input, hasLines && styles.lines, !text && styles.overHint]}
        {...inputOptionsOf(props)}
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
        isLine={!multiline}
        keyboardType={props.keyboardType}
        {...(isSecret && secretInput(!isSecretShown, props.keyboardType))}
        autoComplete={isSecret ? (isTypedOnly ? TYPED_ONLY : BEING_CHOSEN) : props.autoComplete}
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
  // Without the width some browsers would make an empty input of several lines too narrow.
  overHint: { ...StyleSheet.absoluteFill, width: '100%' },
  // The first line stands beside the label. A phone's input grows with its text by itself.
  lines: {
    flexGrow: 0,
    paddingVertical: space.m,
    lineHeight: px2sp(20),
    ...(Platform.OS === 'web' && { fieldSizing: 'content' }),
  },
  locked: { ...textStyles.body, flexShrink: 1, paddingVertical: space.s },
  empty: { color: colors.placeholder },
});
