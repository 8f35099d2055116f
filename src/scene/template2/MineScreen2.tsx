import { observer } from 'mobx-react-lite';
import { space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { Banner } from '@/scene/mine/Banner';
import { MineFrame } from '@/scene/mine/MineFrame';
import { MineTab } from '@/scene/mine/MineTab';
import { ServiceTiles } from '@/scene/mine/ServiceTiles';
import { BasePage } from '@/shell/base/BasePage';
import { textStyles } from '@/shell/base/theme';
import { RowTile } from './RowTile';

export default class MineScreen2 extends BasePage {
  private readonly tab = new MineTab(this);

  override fetchData() {
    this.disposeOnUnmount(...this.tab.start());
  }

  override renderView() {
    const { tab } = this;
    return (
      <MineFrame tab={tab}>
        <Banner tab={tab} height={120} />
        <Block title={t('mine.min_219' /* 常用 */)}>
          <ServiceTiles tab={tab} />
        </Block>
        <Block title={t('mine.min_127' /* 其他 */)}>
          <RowTiles tab={tab} />
        </Block>
      </MineFrame>
    );
  }
}

const Block = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.block}>
    <Text role="heading" style={textStyles.heading}>
      {title}
    </Text>
    {children}
  </View>
);

const RowTiles = observer(({ tab }: { tab: MineTab }) => (
  <View style={styles.tiles} testID="mineRows">
    {tab.rows.map((row) => (
      <View key={row.kind} style={styles.place}>
        <RowTile row={row} />
      </View>
    ))}
  </View>
));

const styles = StyleSheet.create({
  block: { rowGap: space.s },
  // Each tile brings half of the gap on both sides, so that four fill the row exactly, however widths are rounded.
  tiles: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.s, marginHorizontal: -space.s / 2 },
  place: { width: '25%', paddingHorizontal: space.s / 2 },
});
