import { px2dp, radius, space } from 'orvik-app-basic-module';
import { useRef, useState } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { TypedInput } from '@/components/TypedInput';
import { colors, textStyles } from '@/shell/base/theme';
import { cutTo, typedExactly } from '@/utils/typedTexts';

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
  const [text, setText] = useState('');
  /** A word takes more room as long as it is being composed. */
  const isComposing = useRef(false);
  const change = (meant: string) => {
    setText(meant);
    onChangeText(meant);
    if (meant.length === maxLength && !isComposing.current) input.current?.blur();
  };
  return (
    <View style={[styles.box, { height: px2dp(height) }]}>
      <TypedInput
        ref={input}
        style={styles.input}
        multiline
        placeholder={placeholder}
        placeholderTextColor={colors.placeholder}
        aria-label={placeholder}
        value={text}
        read={(typed) => cutTo(typedExactly(typed), maxLength)}
        onChange={({ nativeEvent }) => {
          isComposing.current = mayGoOn(nativeEvent);
        }}
        onChangeText={change}
      />
      <Text style={styles.counter}>{`${text.length}/${maxLength}`}</Text>
    </View>
  );
}

/** Letters at the end may become a Chinese word. Only a browser knows when they will not. */
const mayGoOn = ({ text, isComposing = true }: { text: string; isComposing?: boolean }) =>
  isComposing && /[a-z\u2006']$/i.test(text);

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderColor: colors.line, borderRadius: radius.card, backgroundColor: colors.white },
  input: { ...textStyles.body, flex: 1, padding: space.m, paddingBottom: 0, textAlignVertical: 'top' },
  counter: { ...textStyles.note, paddingHorizontal: space.m, paddingVertical: space.s, textAlign: 'right' },
});
