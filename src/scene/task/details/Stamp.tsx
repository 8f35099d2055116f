import { px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import { colors } from '@/shell/base/theme';

export interface StampProps {
  text: TextKey;
  ink: string;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** A rubber stamp: a ring with a band across it, slightly turned. */
export function Stamp({ text, ink, size = 56, style }: StampProps) {
  const diameter = px2dp(size);
  const ring = { width: diameter, height: diameter, borderRadius: diameter / 2, borderColor: ink };
  return (
    <View style={[styles.stamp, { minWidth: diameter, height: diameter }, style]}>
      <View style={[styles.ring, ring]} />
      <Text style={[styles.band, { borderColor: ink, color: ink, fontSize: px2sp(size / 4.5) }]}>{t(text)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  stamp: { alignItems: 'center', justifyContent: 'center', transform: [{ rotate: '-18deg' }] },
  ring: { position: 'absolute', borderWidth: 2 },
  band: {
    paddingHorizontal: space.xs,
    borderWidth: 1.5,
    borderRadius: radius.tag,
    fontWeight: 'bold',
    backgroundColor: colors.white,
  },
});
