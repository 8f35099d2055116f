import { observer } from 'mobx-react-lite';
import { radius } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { CommonCell } from '@/components/CommonCell';
import { BasePage } from '@/shell/base/BasePage';
import { GuideType } from '@/shell/base/events';
import { GuideManager } from '@/stores/notices/guides';
import { Banner } from './Banner';
import { MineFrame } from './MineFrame';
import { MineTab } from './MineTab';
import { ServiceTiles } from './ServiceTiles';

/** The tab of the driver's own affairs. Each of its blocks follows its own data. */
export default class MineScreen extends BasePage {
  private readonly tab = new MineTab(this);

  override fetchData() {
    this.disposeOnUnmount(...this.tab.start());
  }

  override renderView() {
    const { tab } = this;
    return (
      <MineFrame tab={tab}>
        <ServiceTiles tab={tab} />
        <Banner tab={tab} height={70} />
        <Rows tab={tab} />
      </MineFrame>
    );
  }
}

const Rows = observer(({ tab }: { tab: MineTab }) => (
  <View
    style={styles.rounded}
    testID="mineRows"
    onLayout={(event) => GuideManager.sendGuideEvent(event, GuideType.DriverItem)}
  >
    <CommonCell cellData={tab.rows} />
  </View>
));

const styles = StyleSheet.create({ rounded: { borderRadius: radius.card, overflow: 'hidden' } });
