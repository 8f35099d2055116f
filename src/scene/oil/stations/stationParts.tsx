/** What the station list, a station's details and the refuelling pages share. */

import { observer } from 'mobx-react-lite';
import { OnceTouch, Picture, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { withUnit } from '@/components/cards/data/texts';
import { t } from '@/i18n/I18nManager';
import type { Num, OilStationItem, StationFuelItem } from '@/model/api';
import { Images } from '@/shell/base/Images';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { ModalEnum, PositionEnum, usePemoModal } from '@/shell/modals/PemoModal';
import { NumberFormat } from '@/shell/settings/NumberFormat';
import { captioned } from '@/utils/values';

interface OfFuel {
  fuel: StationFuelItem | undefined;
}

export const perLitre = (price: Num | undefined) =>
  withUnit(NumberFormat.formatMoneyNumber(price), t('mine.cob_107' /* 元/升 */));

export const guidePrice = (fuel: OfFuel['fuel']) =>
  captioned(t('Oil.osl_99' /* 国标价： */), perLitre(fuel?.fmt_guide_price));

export const StationHead = ({ station, addressLabel = '' }: { station: OilStationItem; addressLabel?: string }) => (
  <View style={stationStyles.row}>
    <Logo uri={station.logo} />
    <View style={stationStyles.column}>
      <Text style={textStyles.title}>{station.stationName}</Text>
      <Text style={textStyles.label}>{captioned(addressLabel, station.address)}</Text>
    </View>
    <Navigation station={station} />
  </View>
);

export function Logo({ uri }: { uri: string | undefined }) {
  const [hasFailed, setFailed] = useState(false);
  const source = uri && !hasFailed ? { uri } : Images.oil.oil_default_icon;
  return <Picture source={source} style={styles.logo} resizeMode="contain" onError={() => setFailed(true)} />;
}

export function Navigation({ station }: { station: OilStationItem }) {
  const { showModal } = usePemoModal();
  return (
    <OnceTouch
      style={styles.navigation}
      onPress={() => showModal({ type: ModalEnum.Map, position: PositionEnum.Bottom, modalData: station })}
    >
      <Picture source={Images.common.navigation_icon} style={styles.compass} />
      <Text style={textStyles.link}>{t('mine.oil_131' /* 导航 */)}</Text>
      <Text style={textStyles.note}>{station.appDistanceStr}</Text>
    </OnceTouch>
  );
}

/** With `onPress` it offers the station's other fuels. */
export function FuelButton({ fuel, onPress }: OfFuel & { onPress?: () => void }) {
  const name = <Text style={styles.fuelName}>{fuel?.fuel_name}</Text>;
  if (!onPress) return <View style={styles.fuel}>{name}</View>;
  return (
    <OnceTouch style={styles.fuel} onPress={onPress}>
      {name}
      <Arrow to="down" size={10} color={colors.themeText} />
    </OnceTouch>
  );
}

interface PriceLinesProps extends OfFuel {
  /** What the driver pays for a litre. `unit` is the text after it. */
  price: Num | undefined;
  unit: string;
  children?: ReactNode;
}

export const PriceLines = observer(({ fuel, price, unit, children }: PriceLinesProps) => (
  <View style={stationStyles.column}>
    <Text style={styles.priceLine}>
      <Text style={styles.price}>{price}</Text>
      {unit}
    </Text>
    <View style={stationStyles.wrapping}>
      <Text style={textStyles.note}>{captioned(t('Oil.osl_98' /* 油站价： */), perLitre(fuel?.fmt_price))}</Text>
      <Text style={textStyles.note}>{guidePrice(fuel)}</Text>
    </View>
    {children}
  </View>
));

export const Discount = observer(({ fuel }: OfFuel) => {
  const text = captioned(t('mine.oil_154' /* 优惠 */), perLitre(fuel?.fmt_is_discount_after_rate));
  return text ? <Tag text={text} /> : null;
});

export const Tag = ({ text }: { text: string }) => <Text style={styles.tag}>{text}</Text>;

export const stationStyles = StyleSheet.create({
  card: { ...whiteCard, marginHorizontal: space.l, gap: space.m },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  column: { flex: 1, gap: space.xs },
  wrapping: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.s, rowGap: space.xs },
});

const styles = StyleSheet.create({
  logo: { width: px2dp(44), height: px2dp(44), borderRadius: radius.card },
  navigation: { minWidth: px2dp(52), minHeight: 44, alignItems: 'center', justifyContent: 'center', gap: px2dp(2) },
  compass: { width: px2dp(20), height: px2dp(20) },
  fuel: {
    minWidth: px2dp(64),
    maxWidth: '35%',
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: colors.theme,
    backgroundColor: colors.themeLight,
  },
  fuelName: { ...textStyles.title, flexShrink: 1, color: colors.themeText },
  priceLine: { ...textStyles.body, color: colors.alert },
  price: { fontSize: px2sp(24), fontWeight: 'bold' },
  tag: {
    ...textStyles.note,
    alignSelf: 'flex-start',
    paddingHorizontal: space.xs,
    paddingVertical: 1,
    borderWidth: 1,
    borderRadius: radius.tag,
    borderColor: colors.theme,
    color: colors.themeText,
  },
});
