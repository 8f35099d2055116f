import { StyleSheet } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { EntrustList } from '@/scene/goods/lists/EntrustList';
import EntrustPage from '@/scene/goods/lists/EntrustPage';
import FindGoodsHistoryPage from '@/scene/goods/lists/FindGoodsHistoryPage';
import FindGoodsPage from '@/scene/goods/lists/FindGoodsPage';
import { GoodsList } from '@/scene/goods/lists/GoodsList';
import { HistoryList } from '@/scene/goods/lists/HistoryList';
import { firstReceiptList, type ReceiptListKey, receiptLists } from '@/scene/goods/lists/receiptLists';
import { colors } from '@/shell/base/theme';
import { BadgeCounter } from '@/stores/notices/BadgeCounter';
import { ListsPage, listView } from './ListsPage';

/** The tab of goods: assigned waybills, published goods, and what came of earlier grabs. */
export default class ReceiptPage2 extends ListsPage<ReceiptListKey> {
  protected readonly title = t('receipt.rec_606' /* 订单列表 */);
  protected readonly offeredLists = receiptLists;
  protected readonly firstList = firstReceiptList;

  /** Counts the assigned waybills, also while the driver looks at another list. */
  override initData() {
    const offers = new EntrustList({ isVisible: false });
    this.disposeOnUnmount(offers.start(), ...offers.watch(this));
  }

  protected override hasNewsBeside(shown: ReceiptListKey) {
    return shown !== 'EntrustPage' && BadgeCounter.counts.receiptPage > 0;
  }

  protected readonly createView = {
    EntrustPage: listView(
      () => new EntrustList(this),
      (list) => <EntrustPage list={list} receiptPage={this} />,
    ),
    FindGoodsPage: listView(
      () => new GoodsList(),
      (list) => <FindGoodsPage list={list} />,
    ),
    FindGoodsHistoryPage: listView(
      () => new HistoryList('second'),
      (list) => (
        <FindGoodsHistoryPage
          isTab
          list={list}
          publicityStyle={styles.publicity}
          publicityTextStyle={styles.publicityText}
        />
      ),
    ),
  };
}

const styles = StyleSheet.create({
  publicity: { backgroundColor: colors.theme },
  publicityText: { color: colors.onTheme },
});
