import { BOUNCE_TIME, OnceTouch, Picture, px2dp, space, useRowPress } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { colors, textStyles } from '@/shell/base/theme';

/** What all rows that open a chooser take. */
export interface ChoiceRowProps {
  /** The row's label, for screen readers; the row's frame draws it. */
  label?: string;
  placeholder?: string;
  placeholderTextColor?: string;
  editable?: boolean;
  testID?: string;
}

interface ChoiceFieldProps extends ChoiceRowProps {
  value: string | null | undefined;
  /** Stands after the value, in the theme colour. */
  addition?: string;
  /** Address of a small picture before the value. */
  picture?: string;
  onPress?: () => void;
}

/** The value area of a row that opens a chooser. */
export function ChoiceField({
  label,
  placeholder,
  placeholderTextColor = colors.placeholder,
  editable = true,
  testID,
  value,
  addition,
  picture,
  onPress,
}: ChoiceFieldProps) {
  useRowPress(onPress);
  const text = value || placeholder;
  return (
    <OnceTouch
      aria-label={[label, text, addition].filter(Boolean).join(' ')}
      disable={!editable}
      onceTouchTime={BOUNCE_TIME}
      onPress={onPress}
      style={styles.field}
      testID={testID}
    >
      {picture ? <Picture source={{ uri: picture }} style={styles.picture} resizeMode="contain" /> : null}
      <Text style={[styles.value, !value && { color: placeholderTextColor }]} numberOfLines={addition ? 1 : undefined}>
        {text}
      </Text>
      {addition ? <Text style={styles.addition}>{addition}</Text> : null}
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  field: { flexGrow: 1, flexShrink: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: space.s },
  picture: { width: px2dp(20), height: px2dp(20) },
  value: { ...textStyles.body, flexShrink: 1, paddingVertical: space.s },
  addition: { ...textStyles.link, flexShrink: 0 },
});
