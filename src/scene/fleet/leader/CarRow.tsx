import { OnceTouch, px2dp, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { rowStyles } from '@/scene/fleet/rowParts';
import { colors, textStyles } from '@/shell/base/theme';
import { getPlateColor } from '@/stores/certification/plates';

interface CarRowProps {
  car: { plateNumber: string; color: string };
  isMarked?: boolean;
  /** What is said of the vehicle beside its plate. */
  remarks?: ReactNode;
  /** What can be done with it. */
  children: ReactNode;
}

export function CarRow({ car: { plateNumber, color }, isMarked, remarks, children }: CarRowProps) {
  const plate = getPlateColor(color);
  return (
    <View role="listitem" style={[rowStyles.row, styles.row, isMarked && styles.marked]}>
      <Image source={plate.img} style={styles.plate} resizeMode="contain" />
      <View style={[rowStyles.line, styles.words]}>
        <Text style={textStyles.title}>{plateNumber}</Text>
        <Text style={[textStyles.value, { color: plate.bgColor }]}>{color}</Text>
        {remarks}
      </View>
      {children}
    </View>
  );
}

interface IconButtonProps {
  icon: ImageSourcePropType;
  label: string;
  onPress: () => void;
}

export const IconButton = ({ icon, label, onPress }: IconButtonProps) => (
  <OnceTouch aria-label={label} style={styles.button} onPress={onPress}>
    <Image source={icon} style={styles.icon} resizeMode="contain" />
  </OnceTouch>
);

const styles = StyleSheet.create({
  row: { paddingVertical: space.s, paddingRight: space.xs },
  marked: { backgroundColor: colors.themePale },
  plate: { width: px2dp(40), height: px2dp(40) },
  words: { flex: 1, flexWrap: 'wrap' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: px2dp(22), height: px2dp(22) },
});
