import { OnceTouch, type OnceTouchProps } from 'orvik-app-basic-module';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { colors } from '@/shell/base/theme';

export interface ButtonFaceProps extends OnceTouchProps {
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  /** The shape is lower than a finger needs, so the touch area reaches beyond it. */
  isSmall?: boolean;
}

/** What is seen of every button: a shape with a label or other content, grey while it takes no press. */
export function ButtonFace({ text, textStyle, isSmall, style, children, ...touch }: ButtonFaceProps) {
  const shape = [style, touch.disable && styles.disabled];
  const label = children ?? (
    <Text style={[styles.label, textStyle, touch.disable && styles.disabledLabel]}>{text}</Text>
  );
  return (
    <OnceTouch activeOpacity={0.7} {...touch} style={isSmall ? styles.reach : shape}>
      {isSmall ? <View style={shape}>{label}</View> : label}
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  reach: { minHeight: 44, alignItems: 'flex-start', justifyContent: 'center' },
  label: { textAlign: 'center', fontWeight: 'bold' },
  disabled: { borderColor: colors.disabled, backgroundColor: colors.disabled },
  disabledLabel: { color: colors.placeholder },
});
