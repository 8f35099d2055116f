import { OnceTouch, type OnceTouchProps, px2dp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { colors, labelOn, textStyles } from '@/shell/base/theme';

export interface ButtonFaceProps extends OnceTouchProps {
  text?: string;
  /** "main" is filled, "themed" has its label in the theme's colour; any other is plain. */
  type?: 'main' | 'themed';
  /** Replaces the type's colour, for example on a button whose action cannot be undone. */
  color?: string;
  /** In a card a button is lower, in a row it shares the width with others. Anywhere else it is a pill. */
  place?: 'card' | 'row';
}

/** What is seen of every button: a shape with a label that can be read on it, grey while it takes no press. */
export function ButtonFace({ text, type, color, place, style, ...touch }: ButtonFaceProps) {
  const isInCard = place === 'card';
  const { ground, line, ink } = touch.disable ? disabledColors : colorsOf({ type, color, isInCard });
  const shape = [
    styles.shape,
    isInCard ? styles.inCard : styles.large,
    place === 'row' && styles.inRow,
    { borderColor: line, backgroundColor: ground },
    style,
  ];
  const label = (
    <Text style={[isInCard ? textStyles.title : textStyles.heading, styles.label, { color: ink }]}>{text}</Text>
  );
  return (
    <OnceTouch activeOpacity={0.7} {...touch} style={isInCard ? styles.reach : shape}>
      {isInCard ? <View style={shape}>{label}</View> : label}
    </OnceTouch>
  );
}

const disabledColors = { ground: colors.disabled, line: colors.disabled, ink: colors.placeholder };

function colorsOf({ type, color, isInCard }: { isInCard: boolean } & Pick<ButtonFaceProps, 'type' | 'color'>) {
  if (type === 'main') {
    const ground = color ?? colors.theme;
    return { ground, line: ground, ink: labelOn(ground) };
  }
  if (!isInCard) return { ground: colors.themePale, line: colors.themePale, ink: color ?? colors.themeText };
  const own = color ?? (type === 'themed' ? colors.themeText : undefined);
  return { ground: colors.white, line: own ?? colors.placeholder, ink: own ?? colors.text };
}

const styles = StyleSheet.create({
  shape: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.m, borderWidth: 1 },
  large: { minHeight: 48, borderRadius: radius.round },
  inRow: { flex: 1 },
  inCard: { minWidth: px2dp(80), minHeight: 40, borderRadius: radius.card },
  /** The shape is lower than a finger needs. */
  reach: { minHeight: 44, justifyContent: 'center' },
  label: { textAlign: 'center' },
});
