import { observer } from 'mobx-react-lite';
import { OnceTouch, px2dp, px2sp } from 'orvik-app-basic-module';
import { CommonList, type ListItem, TimeViewType } from 'orvik-app-basic-module/list';
import { ImageBackground, StyleSheet, Text } from 'react-native';
import { Arrow } from '../../components/Arrow';
import { EmptyStateEnum, EmptyStateView } from '../../components/EmptyStateView';
import { Page } from '../../components/Page';
import { t } from '../../i18n/I18nManager';
import type { SettleAccountItem } from '../../model/api';
import { BasePage } from '../../shell/base/BasePage';
import { Images } from '../../shell/base/Images';
import { colors, textStyles } from '../../shell/base/theme';
import { BillCard } from './BillCard';
import { BillList } from './BillList';
import { showPayerSheet } from './showPayerSheet';

/** The tab of bills and receivables. */
export default class BillPage extends BasePage {
  private readonly bills = new BillList();

  override initData() {
    this.whenGone(...this.bills.watch(this));
  }

  override renderView() {
    return (
      <Page
        titleBar={{ title: t('bill.bil_155'), showGoBack: false }}
        picture={{ source: Images.bill_header_bg, height: px2dp(320) }}
        isScrolled={false}
      >
        <Head bills={this.bills} onPayer={this.askPayer} />
        <CommonList
          {...this.bills.query.listProps}
          timeViewType={TimeViewType.按月视图}
          renderItem={this.renderItem}
          createKey={keyOf}
          emptyView={this.renderEmpty}
          separator={null}
        />
      </Page>
    );
  }

  private readonly askPayer = () => showPayerSheet(this, this.bills);

  private readonly renderItem = ({ item }: ListItem<SettleAccountItem>) => (
    <BillCard bill={item} onPress={this.bills.openBill} />
  );

  private readonly renderEmpty = () => (
    <EmptyStateView defaultConfig={{ type: EmptyStateEnum.No_Bill_Data, onClick: this.bills.query.refresh }} />
  );
}

const keyOf = ({ item }: ListItem<SettleAccountItem>) => item.jsId;

const Head = observer(({ bills, onPayer }: { bills: BillList; onPayer: () => void }) => (
  <>
    <OnceTouch style={styles.payer} round={bills.currentItem.payerId} onPress={onPayer}>
      <Text style={styles.payerName} numberOfLines={1}>
        {bills.currentItem.payerName}
      </Text>
      <Arrow to="down" color={colors.text} />
    </OnceTouch>
    <OnceTouch style={styles.total} onPress={bills.openTotal}>
      <Text style={textStyles.body}>
        <Text style={styles.money}>{bills.totalMoney}</Text>
        {t('BillPage.row170')}
      </Text>
      <ImageBackground source={Images.count_bg} style={styles.badge} imageStyle={styles.round} resizeMode="stretch">
        <Text style={textStyles.value}>
          {`${t('BillPage.row166_1')} ${bills.consignmentCount} ${t('BillPage.row166_2')}`}
        </Text>
      </ImageBackground>
    </OnceTouch>
  </>
));

const styles = StyleSheet.create({
  payer: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    marginHorizontal: px2dp(16),
    paddingHorizontal: px2dp(12),
    borderRadius: px2dp(8),
    backgroundColor: 'rgba(255,255,255,0.5)',
  },
  payerName: { ...textStyles.body, flex: 1 },
  total: { alignItems: 'center', paddingTop: px2dp(12), rowGap: px2dp(4) },
  money: { fontSize: px2sp(32), fontWeight: 'bold' },
  badge: { paddingHorizontal: px2dp(14), paddingVertical: px2dp(3) },
  round: { width: '100%', height: '100%', borderRadius: px2dp(12) },
});
