import { px2dp, radius, screenHeight, space } from 'orvik-app-basic-module';
import { Image, StyleSheet, Text, View } from 'react-native';
import { CardButton } from '@/components/buttons/CardButton';
import { Sheet } from '@/components/Sheet';
import { t } from '@/i18n/I18nManager';
import type { DriverCar, VesselItem } from '@/model/api';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { colors, textStyles } from '@/shell/base/theme';
import { getByColor, getIconByColor } from '@/stores/certification/plates';

interface ListProps<Item> {
  items: readonly Item[];
  onPick: (item: Item) => void;
}

/** In design units. */
const shareOfScreen = (share: number) => (screenHeight * share) / px2dp(1);

/** For vehicles and for trailers. */
export const VehicleListSheet = ({ items, onPick }: ListProps<DriverCar>) => (
  <Sheet
    title={t('language.ind_5' /* 选择车辆 */)}
    ground={colors.page}
    height={shareOfScreen(AppGlobal.isIOS ? 0.45 : 0.7)}
  >
    {items.map((car) => (
      <Card
        key={car.carId}
        name={car.plateNumber}
        color={car.color}
        showsColor
        tags={[
          t('components.mul_56' /* 载重：{{carryCapacity}}吨 */, { carryCapacity: car.carryCapacity ?? '' }),
          t('components.mul_59' /* 牌照：{{plateType}} */, { plateType: car.plateType ?? '' }),
          t('components.mul_62' /* 车辆类型：{{carType}} */, { carType: car.carType ?? '' }),
        ]}
        onPick={() => onPick(car)}
      />
    ))}
  </Sheet>
);

export const VesselListSheet = ({ items, onPick }: ListProps<VesselItem>) => (
  <Sheet title={t('components.sel_61' /* 选择船舶 */)} ground={colors.page} height={shareOfScreen(0.7)}>
    {items.map((vessel) => (
      <Card
        key={vessel.shipId}
        name={vessel.shipName}
        color={vessel.color}
        tags={[
          t('components.mul_56' /* 载重：{{carryCapacity}}吨 */, { carryCapacity: vessel.loadCapacity ?? '' }),
          `MMSI：${vessel.tripartiteId ?? ''}`,
        ]}
        onPick={() => onPick(vessel)}
      />
    ))}
  </Sheet>
);

interface CardProps {
  name: string;
  color: string;
  showsColor?: boolean;
  tags: readonly string[];
  onPick: () => void;
}

const Card = ({ name, color, showsColor, tags, onPick }: CardProps) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Image source={getIconByColor(color)} style={styles.icon} resizeMode="contain" />
      <Text style={styles.name}>{name}</Text>
      <Text style={[styles.color, { color: getByColor(color) }]}>{showsColor && color}</Text>
      <CardButton
        type="main"
        text={t('components.ban_103' /* 选择 */)}
        aria-label={`${t('components.ban_103' /* 选择 */)}${name ?? ''}`}
        onClick={onPick}
      />
    </View>
    <View style={styles.tags}>
      {tags.map((tag) => (
        <Text key={tag} style={styles.tag}>
          {tag}
        </Text>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.m,
    marginBottom: space.m,
    paddingHorizontal: space.m,
    borderRadius: radius.card,
    backgroundColor: colors.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', columnGap: space.s, paddingVertical: space.xs },
  icon: { width: px2dp(26), height: px2dp(26) },
  name: { ...textStyles.title, flexShrink: 1 },
  color: { ...textStyles.value, flexGrow: 1 },
  tags: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: space.s,
    paddingVertical: space.m,
    borderTopWidth: 1,
    borderColor: colors.separator,
  },
  tag: {
    ...textStyles.note,
    paddingHorizontal: space.s,
    paddingVertical: space.xs,
    borderRadius: radius.tag,
    color: colors.textSoft,
    backgroundColor: colors.separator,
  },
});
