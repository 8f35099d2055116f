import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/shell/base/theme';

export interface SeparatorLineProps {
  orientation?: 'horizontal' | 'vertical';
  /** The height of a horizontal line, the width of a vertical one. */
  thickness?: number;
  style?: StyleProp<ViewStyle>;
}

export function SeparatorLine({ orientation = 'horizontal', thickness, style }: SeparatorLineProps) {
  const across = orientation === 'horizontal' ? { height: thickness } : { width: thickness };
  return <View style={[styles[orientation], style, thickness !== undefined && across]} />;
}

const styles = StyleSheet.create({
  horizontal: { width: '100%', height: 1, backgroundColor: colors.separator },
  vertical: { width: 1, alignSelf: 'stretch', backgroundColor: colors.separator },
});
