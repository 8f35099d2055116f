import { px2dp, space } from 'orvik-app-basic-module';
import { Image, StyleSheet, Text } from 'react-native';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { getByColor, getIconByColor } from '@/stores/certification/plates';

interface Plate {
  color: string | null | undefined;
}

export const PlateIcon = ({ color }: Plate) => <Image source={getIconByColor(color)} style={cardStyles.icon} />;

export const PlateColorName = ({ color }: Plate) => (
  <Text style={[textStyles.value, { color: getByColor(color) }]}>{color}</Text>
);

export const cardStyles = StyleSheet.create({
  card: { ...whiteCard, gap: space.m },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  wrapping: { flexWrap: 'wrap' },
  ruled: { paddingBottom: space.m, borderBottomWidth: 1, borderColor: colors.separator },
  fill: { flex: 1 },
  icon: { width: px2dp(16), height: px2dp(16) },
});
