import { observer } from 'mobx-react-lite';
import { OnceTouch, px2dp } from 'orvik-app-basic-module';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import type { MineTab, MineTile } from './MineTab';

export type TilePictures = Record<MineTile['kind'], ImageSourcePropType>;

/** Fuel card, bank card and the ways to get help. Each is a picture with its name in it. */
export const ServiceTiles = observer(({ tab, pictures }: { tab: MineTab; pictures: TilePictures }) => (
  <View style={styles.tiles}>
    {tab.tiles.map(({ kind, label, onPress }) => (
      <OnceTouch key={kind} style={styles.tile} aria-label={label} onPress={onPress}>
        <Image source={pictures[kind]} style={styles.picture} resizeMode="contain" />
      </OnceTouch>
    ))}
  </View>
));

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', columnGap: px2dp(10) },
  // Four fill the row; fewer keep that size.
  tile: { flex: 1, maxWidth: px2dp(79), aspectRatio: 1 },
  picture: { width: '100%', height: '100%' },
});
