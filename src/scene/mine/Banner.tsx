import { observer } from 'mobx-react-lite';
import { px2dp, radius } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { ImageSwiper } from '@/components/ImageSwiper';
import type { MineTab } from './MineTab';

/** The operator's adverts, if there are any. */
export const Banner = observer(({ tab: { banners }, height }: { tab: MineTab; height: number }) =>
  banners.length === 0 ? null : (
    <View style={styles.rounded}>
      <ImageSwiper swiperType="normal" imageArray={banners} height={px2dp(height)} />
    </View>
  ),
);

const styles = StyleSheet.create({ rounded: { borderRadius: radius.card, overflow: 'hidden' } });
