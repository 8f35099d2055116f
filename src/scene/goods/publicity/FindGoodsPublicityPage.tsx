import { observer } from 'mobx-react-lite';
import { Picture, px2dp, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem } from 'orvik-app-basic-module/list';
import { StyleSheet, Text, View } from 'react-native';
import { GoodsTextUtils } from '@/components/cards/data/GoodsTextUtils';
import { withUnit } from '@/components/cards/data/texts';
import { Page } from '@/components/Page';
import { barOnTheme, TitleBar } from '@/components/TitleBar';
import { t } from '@/i18n/I18nManager';
import type { ScrambleNotice } from '@/model/api';
import { BasePage } from '@/shell/base/BasePage';
import { Images } from '@/shell/base/Images';
import { keepFresh } from '@/shell/base/reloads';
import type { SceneProps } from '@/shell/base/scenes';
import { colors, textStyles } from '@/shell/base/theme';
import { captioned } from '@/utils/values';
import { ClickToSort } from './ClickToSort';
import { GrabPublicity } from './GrabPublicity';
import { ScrambleNoticeRow, TelReserveNoticeRow } from './noticeRows';
import { joined } from './parts';

/** Every driver's grab of one order. */
export default class FindGoodsPublicityPage extends BasePage<SceneProps<'FindGoodsPublicityPage'>> {
  private readonly publicity = new GrabPublicity(this.props);

  override initData() {
    this.disposeOnUnmount(...keepFresh(this, ['newMessage'], this.publicity.grabs));
    this.reloadOn(['newMessage', 'foreground'], () => this.publicity.loadRank());
  }

  override fetchData() {
    this.publicity.loadRank();
  }

  private readonly renderItem = ({ item }: ListItem<ScrambleNotice>) => (
    <>
      {this.publicity.beginsHistory(item) && (
        <Text style={styles.divider}>{`---------- ${t('receipt.fin_106' /* 历史数据 */)} ----------`}</Text>
      )}
      {item.scrambleClass === 'telReserve' ? <TelReserveNoticeRow item={item} /> : <ScrambleNoticeRow item={item} />}
    </>
  );

  override renderView() {
    const { publicity } = this;
    return (
      <Page isScrolled={false}>
        <View style={publicity.showsRank && styles.band}>
          <Picture source={Images.order_grabbing_publicity_bg} style={styles.picture} resizeMode="stretch" />
          <TitleBar title={t('receipt.fin_140' /* 抢单公示 */)} {...barOnTheme} />
          {publicity.showsRank && <RankHeader publicity={publicity} />}
        </View>
        <CommonList list={publicity.grabs} renderItem={this.renderItem} separator={null} />
      </Page>
    );
  }
}

const RankHeader = observer(({ publicity: { rankData, grabs, sortBy } }: { publicity: GrabPublicity }) => {
  const { rank, driverPrice, priceUnit_txt, driverQty } = rankData;
  const unit = GoodsTextUtils.showFindUnitNameText(rankData);
  return (
    <View style={styles.rank}>
      <View style={styles.standing}>
        <Text style={[textStyles.title, styles.ink]}>{captioned(t('receipt.fin_125' /* 我的排名： */), rank)}</Text>
        <Text style={[textStyles.body, styles.ink]}>
          {captioned(
            t('receipt.fin_126' /* 我的报价： */),
            joined(withUnit(driverPrice, priceUnit_txt), ' ', withUnit(driverQty, unit)).trim(),
          )}
        </Text>
      </View>
      <ClickToSort
        sortTypeList={[
          { name: t('receipt.find_123_1' /* 按时间 */), asc: 'timeAsc', des: 'timeDesc' },
          { name: t('receipt.find_123_2' /* 按价格 */), asc: 'priceAsc', des: 'priceDesc' },
        ]}
        sortType={grabs.filter.sortType}
        onClickSort={sortBy}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  band: { minHeight: px2dp(150) },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  ink: { color: colors.onTheme },
  rank: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.s,
    padding: space.l,
  },
  standing: { flexShrink: 1, rowGap: space.s },
  divider: { ...textStyles.note, marginTop: space.m, textAlign: 'center' },
});
