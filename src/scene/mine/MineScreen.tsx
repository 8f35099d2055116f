import { observer } from 'mobx-react-lite';
import { OnceTouch, px2dp } from 'orvik-app-basic-module';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { CommonCell } from '../../components/CommonCell';
import { ImageSwiper } from '../../components/ImageSwiper';
import { Page } from '../../components/Page';
import { BasePage } from '../../shell/base/BasePage';
import { GuideType } from '../../shell/base/events';
import { Images } from '../../shell/base/Images';
import { GuideManager } from '../../stores/notices/guides';
import { MineHead } from './MineHead';
import { MineTab, type MineTile } from './MineTab';
import { WalletCard } from './WalletCard';

/** The tab of the driver's own affairs. Each of its blocks follows its own data. */
export default class MineScreen extends BasePage {
  private readonly tab = new MineTab(this);

  override fetchData() {
    this.whenGone(...this.tab.start());
  }

  override renderView() {
    const { tab } = this;
    return (
      <Page onRefresh={tab.pull}>
        <MineHead tab={tab} />
        <View style={styles.blocks}>
          <WalletCard askToBindCard={tab.showBindBankPop} />
          <Tiles tab={tab} />
          <Banner tab={tab} />
          <Rows tab={tab} />
        </View>
      </Page>
    );
  }
}

const tilePictures: Record<MineTile['kind'], ImageSourcePropType> = {
  oilCard: Images.fuel_card_center,
  claimOilCard: Images.collect_fuel_card,
  bankCard: Images.bank_card,
  rescue: Images.rescue_phone_number,
  service: Images.customer_service,
};

const Tiles = observer(({ tab }: { tab: MineTab }) => (
  <View style={styles.tiles}>
    {tab.tiles.map(({ kind, label, onPress }) => (
      <OnceTouch key={kind} style={styles.tile} aria-label={label} onPress={onPress}>
        <Image source={tilePictures[kind]} style={styles.tilePicture} resizeMode="contain" />
      </OnceTouch>
    ))}
  </View>
));

const Banner = observer(({ tab: { banners } }: { tab: MineTab }) =>
  banners.length === 0 ? null : (
    <View style={styles.rounded}>
      <ImageSwiper swiperType="normal" imageArray={banners} height={px2dp(70)} />
    </View>
  ),
);

const Rows = observer(({ tab }: { tab: MineTab }) => (
  <View
    style={styles.rounded}
    testID="mineRows"
    onLayout={(event) => GuideManager.sendGuideEvent(event, GuideType.DriverItem)}
  >
    <CommonCell cellData={tab.rows} />
  </View>
));

const styles = StyleSheet.create({
  blocks: { rowGap: px2dp(10), paddingHorizontal: px2dp(16), paddingBottom: px2dp(16) },
  tiles: { flexDirection: 'row', columnGap: px2dp(10) },
  // Four fill the row; fewer keep that size.
  tile: { flex: 1, maxWidth: px2dp(79), aspectRatio: 1 },
  tilePicture: { width: '100%', height: '100%' },
  rounded: { borderRadius: px2dp(8), overflow: 'hidden' },
});
