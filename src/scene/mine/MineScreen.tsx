import { observer } from 'mobx-react-lite';
import { px2dp } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { CommonCell } from '../../components/CommonCell';
import { Page } from '../../components/Page';
import { BasePage } from '../../shell/base/BasePage';
import { GuideType } from '../../shell/base/events';
import { Images } from '../../shell/base/Images';
import { GuideManager } from '../../stores/notices/guides';
import { Banner } from './Banner';
import { MineHead } from './MineHead';
import { MineTab } from './MineTab';
import { ServiceTiles, type TilePictures } from './ServiceTiles';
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
          <ServiceTiles tab={tab} pictures={tilePictures} />
          <Banner tab={tab} height={70} />
          <Rows tab={tab} />
        </View>
      </Page>
    );
  }
}

const tilePictures: TilePictures = {
  oilCard: Images.fuel_card_center,
  claimOilCard: Images.collect_fuel_card,
  bankCard: Images.bank_card,
  rescue: Images.rescue_phone_number,
  service: Images.customer_service,
};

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
  rounded: { borderRadius: px2dp(8), overflow: 'hidden' },
});
