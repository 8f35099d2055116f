import { observer } from 'mobx-react-lite';
import { OnceTouch, Picture, px2dp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Images } from '@/shell/base/Images';
import { colors, gradient, textStyles } from '@/shell/base/theme';
import type { MineTab } from './MineTab';

/** Fuel card, bank card and the ways to get help. */
export const ServiceTiles = observer(({ tab }: { tab: MineTab }) => {
  const { fontScale } = useWindowDimensions();
  return (
    <View style={styles.tiles}>
      {tab.tiles.map(({ kind, label, onPress }) => (
        <OnceTouch key={kind} style={[styles.tile, fontScale <= 1 && styles.equal, ground]} onPress={onPress}>
          <Picture source={Images.mine[kind]} style={styles.picture} aria-hidden />
          <Text style={styles.label}>{label}</Text>
        </OnceTouch>
      ))}
    </View>
  );
});

const ground = gradient(`${colors.white}, ${colors.themePale}`);

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', columnGap: space.s },
  // Three or four tiles fill the row. With enlarged texts a longer label gets more width, to stay in one line.
  tile: {
    flexGrow: 1,
    flexShrink: 1,
    maxWidth: '33%',
    minHeight: px2dp(80),
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: space.s,
    paddingVertical: space.s,
    borderRadius: radius.card,
  },
  equal: { flexBasis: 0 },
  picture: { width: px2dp(36), height: px2dp(36) },
  label: { ...textStyles.note, textAlign: 'center', color: colors.text },
});
