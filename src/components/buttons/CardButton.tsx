import { px2sp } from 'orvik-app-basic-module';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { t } from '../../i18n/I18nManager';
import { colors } from '../../shell/base/theme';
import { ActionButton, type RequestProps, type TouchProps } from './ActionButton';
import { ButtonStyles } from './ButtonStyles';

export interface CardButtonProps extends RequestProps, TouchProps {
  text?: string;
  /** "main" is filled, "disabled" is grey and takes no press; anything else is the second look. */
  type?: string;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  /** Without it the button sends its `request`. */
  onClick?: () => void;
}

/** The small button at the foot of a card. */
export function CardButton({ type, buttonStyle, buttonTextStyle, ...others }: CardButtonProps) {
  const isMain = type === 'main';
  return (
    <ActionButton
      {...others}
      isSmall
      disable={type === 'disabled'}
      style={[isMain ? ButtonStyles.cardButtonMain : ButtonStyles.cardButtonAuxiliary, buttonStyle]}
      textStyle={[
        isMain ? ButtonStyles.minMainText : ButtonStyles.minAuxiliaryBlackText,
        others.onClick && emphasisOf(others.text),
        buttonTextStyle,
      ]}
    />
  );
}

/** A few labels stand out wherever they appear. */
function emphasisOf(text: string | undefined) {
  if (text === t('components.car_49')) return styles.complaint;
  const themed = [t('components.car_64_1'), t('components.car_64_2'), t('components.car_64_3')];
  return themed.some((label) => label === text) && ButtonStyles.maxAuxiliaryText;
}

const styles = StyleSheet.create({ complaint: { fontSize: px2sp(13), color: colors.warning } });
