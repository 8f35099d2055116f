import { OnceTouch, radius, space } from 'orvik-app-basic-module';
import type { ListItem } from 'orvik-app-basic-module/list';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Chips } from '@/components/Chips';
import { CarrierCard } from '@/components/cards/CarrierCard';
import { handleRobOrderCardData } from '@/components/cards/data/consignmentCards';
import { GoodsTextUtils } from '@/components/cards/data/GoodsTextUtils';
import { withUnit } from '@/components/cards/data/texts';
import { ListCard } from '@/components/cards/ListCard';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import type { ScrambleOrder } from '@/model/api';
import { BasePage } from '@/shell/base/BasePage';
import { colors, textStyles } from '@/shell/base/theme';
import { settings } from '@/shell/settings/settings';
import { FilteredList } from './FilteredList';
import { HistoryList } from './HistoryList';
import type { SearchedElsewhere } from './receiptLists';

interface FindGoodsHistoryProps extends SearchedElsewhere<HistoryList> {
  isTab?: boolean;
  publicityStyle?: StyleProp<ViewStyle>;
  publicityTextStyle?: StyleProp<TextStyle>;
}

/** What came of the driver's grabs: the third tab of the receipt page, and a scene of its own. */
export default class FindGoodsHistoryPage extends BasePage<FindGoodsHistoryProps> {
  private readonly list = this.props.list ?? new HistoryList();

  override initData() {
    this.disposeOnUnmount(...this.list.watch(this));
  }

  override renderView() {
    const { list } = this;
    const history = (
      <FilteredList
        list={list}
        isShowSearch={!this.props.list}
        placeholder={t('ReceiptPage.FindGoodsHistoryPage.row244' /* 搜索 */)}
        filterTitle={t('ReceiptPage.FindGoodsHistoryPage.row184' /* 筛选 */)}
        chips={<Chips chips={list.statuses} selected={list.filter.status} onSelect={list.setStatus} />}
        renderItem={this.renderAttempt}
        testID="history"
      />
    );
    if (this.props.isTab) return history;
    return (
      <Page titleBar={{ title: t('ReceiptPage.FindGoodsHistoryPage.tabName' /* 历史 */) }} isScrolled={false}>
        {history}
      </Page>
    );
  }

  private readonly renderAttempt = ({ item: order }: ListItem<ScrambleOrder>) => {
    const reason = order.actionReason || order.actionReasonMemo;
    const card = (
      <CarrierCard
        item={handleRobOrderCardData(order)}
        isShowCallDuration={false}
        onPress={() => this.list.open(order)}
      />
    );
    return (
      <ListCard card={card}>
        {reason ? (
          <Text style={styles.reason}>{t('ReceiptPage.FindGoodsHistoryPage.row144' /* 处理原因： */) + reason}</Text>
        ) : null}
        <View style={styles.facts}>
          {offerOf(order).map(([caption, value]) =>
            value ? (
              <Text key={caption} style={styles.fact}>
                {caption}
                <Text style={textStyles.link}>{value}</Text>
              </Text>
            ) : null,
          )}
        </View>
        {settings.isShowDriverScrambleHistory && (
          <OnceTouch
            style={[styles.publicity, this.props.publicityStyle]}
            onPress={() => this.list.openPublicity(order)}
          >
            <Text
              style={[textStyles.link, this.props.publicityTextStyle]}
            >{`${t('ReceiptPage.FindGoodsHistoryPage.row165' /* 抢单公示 */)} > `}</Text>
          </OnceTouch>
        )}
      </ListCard>
    );
  };
}

/** What the driver has offered. A direct grab offers nothing. */
function offerOf(order: ScrambleOrder): [caption: string, value: string][] {
  const { scrambleClass, driverPrice, driverQty, telMinutes } = order;
  if (scrambleClass === 'telReserve')
    return [[t('ReceiptPage.FindGoodsHistoryPage.row156' /* 通话时长： */), withUnit(telMinutes, '')]];
  if (scrambleClass !== 'biddingPrice' && scrambleClass !== 'appointment') return [];
  return [
    [
      t('ReceiptPage.FindGoodsHistoryPage.row148' /* 已报金额： */),
      withUnit(driverPrice, GoodsTextUtils.showPriceUnitText(order)),
    ],
    [
      t('ReceiptPage.FindGoodsHistoryPage.row152' /* 已报数量： */),
      withUnit(driverQty, GoodsTextUtils.showFindUnitNameText(order)),
    ],
  ];
}

const styles = StyleSheet.create({
  reason: { ...textStyles.label, width: '100%', marginBottom: space.s },
  facts: { width: '100%', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  fact: {
    ...textStyles.body,
    marginBottom: space.s,
    paddingHorizontal: space.s,
    paddingVertical: space.xs,
    borderRadius: radius.tag,
    overflow: 'hidden',
    backgroundColor: colors.page,
  },
  publicity: {
    width: '100%',
    minHeight: 44,
    marginBottom: space.s,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    backgroundColor: colors.themePale,
  },
});
