import { px2dp, radius, space } from 'orvik-app-basic-module';
import { useRef, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { colors, textStyles } from '@/shell/base/theme';

export interface CountedTextAreaProps {
  placeholder: string;
  maxLength: number;
  /** Of the box, in design units. */
  height?: number;
  onChangeText: (text: string) => void;
}

/** Some lines of free text. It keeps the text itself, so a key press draws nothing else; a full one ends the typing. */
export function CountedTextArea({ placeholder, maxLength, height = 120, onChangeText }: CountedTextAreaProps) {
  const input = useRef<TextInput>(null);
  const [length, setLength] = useState(0);
  function change(text: string) {
    setLength(text.length);
    onChangeText(text);
    if (text.length === maxLength) input.current?.blur();
  }
  return (
    <View style={[styles.box, { height: px2dp(height) }]}>
      <TextInput
        ref={input}
        style={styles.input}
        multiline
        maxLength={maxLength}
        placeholder={placeholder}
        placeholderTextColor={colors.placeholder}
        aria-label={placeholder}
        onChangeText={change}
      />
      <Text style={styles.counter}>{`${length}/${maxLength}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderColor: colors.line, borderRadius: radius.card, backgroundColor: colors.white },
  input: { ...textStyles.body, flex: 1, padding: space.m, paddingBottom: 0, textAlignVertical: 'top' },
  counter: { ...textStyles.note, paddingHorizontal: space.m, paddingVertical: space.s, textAlign: 'right' },
});
