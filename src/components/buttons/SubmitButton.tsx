import { px2dp, px2sp } from 'orvik-app-basic-module';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { colors } from '@/shell/base/theme';
import { ActionButton, type RequestProps, type TouchProps } from './ActionButton';

export interface SubmitButtonProps extends RequestProps, TouchProps {
  /** An empty one leaves the label as it is. */
  text?: string;
  /** In place of the label. */
  children?: ReactNode;
  textStyle?: StyleProp<TextStyle>;
  /** False: without the round shape and its margins. */
  isUseStyle?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The button that sends one request; it is grey until the answer is there. */
export function SubmitButton({
  text = t('components.pemo_108' /* 确定 */),
  isUseStyle = true,
  style,
  textStyle,
  ...others
}: SubmitButtonProps) {
  const [label, setLabel] = useState(text);
  if (text && text !== label) setLabel(text);
  return (
    <ActionButton
      {...others}
      text={label}
      style={[isUseStyle && styles.round, styles.button, style]}
      textStyle={[styles.label, textStyle]}
    />
  );
}

const styles = StyleSheet.create({
  round: { minHeight: Math.max(44, px2dp(44)), marginHorizontal: px2dp(16), borderRadius: px2dp(26) },
  button: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.theme },
  label: { fontSize: px2sp(15), color: '#fff' },
});
