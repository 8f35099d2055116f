import { px2dp, RowTouch, radius, space } from 'orvik-app-basic-module';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { TypedInput } from '@/components/TypedInput';
import { colors, textStyles } from '@/shell/base/theme';
import { withoutComposingBlanks } from '@/utils/cleanInput';

export interface CountedTextAreaProps {
  placeholder: string;
  maxLength: number;
  /** Height of the box, in design units. */
  height?: number;
  onChangeText: (text: string) => void;
}

/**
 * Some lines of free text. The component keeps the text itself, so that a key press redraws nothing else. When the text
 * is full, the input loses its focus.
 */
export function CountedTextArea({ placeholder, maxLength, height = 120, onChangeText }: CountedTextAreaProps) {
  const [text, setText] = useState('');
  const change = (meant: string) => {
    setText(meant);
    onChangeText(meant);
  };
  return (
    <RowTouch style={[styles.box, { height: px2dp(height) }]}>
      <TypedInput
        style={styles.input}
        multiline
        placeholder={placeholder}
        placeholderTextColor={colors.placeholder}
        aria-label={placeholder}
        value={text}
        read={withoutComposingBlanks}
        maxLength={maxLength}
        onChangeText={change}
      />
      <Text style={styles.counter}>{`${text.length}/${maxLength}`}</Text>
    </RowTouch>
  );
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderColor: colors.line, borderRadius: radius.card, backgroundColor: colors.white },
  input: { ...textStyles.body, flex: 1, padding: space.m, paddingBottom: 0, textAlignVertical: 'top' },
  counter: { ...textStyles.note, paddingHorizontal: space.m, paddingVertical: space.s, textAlign: 'right' },
});
