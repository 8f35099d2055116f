import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { ActionButton, type RequestProps, type TouchProps } from './ActionButton';
import { ButtonStyles } from './ButtonStyles';

export interface CardButtonProps extends RequestProps, TouchProps {
  text?: string;
  /** "main" is filled, "themed" has its label in the theme's colour, "disabled" is grey and takes no press. */
  type?: 'main' | 'themed' | 'disabled';
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Without it the button sends its `request`. */
  onClick?: () => void;
}

/** The small button at the foot of a card. */
export function CardButton({ type, style, textStyle, ...others }: CardButtonProps) {
  const isMain = type === 'main';
  const plainText = type === 'themed' ? ButtonStyles.maxAuxiliaryText : ButtonStyles.minAuxiliaryBlackText;
  return (
    <ActionButton
      {...others}
      isSmall
      disable={type === 'disabled'}
      style={[isMain ? ButtonStyles.cardButtonMain : ButtonStyles.cardButtonAuxiliary, style]}
      textStyle={[isMain ? ButtonStyles.minMainText : plainText, textStyle]}
    />
  );
}
