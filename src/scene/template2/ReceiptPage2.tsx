import { StyleSheet } from 'react-native';
import { t } from '../../i18n/I18nManager';
import { colors } from '../../shell/base/theme';
import { EntrustList } from '../goods/lists/EntrustList';
import EntrustPage from '../goods/lists/EntrustPage';
import FindGoodsHistoryPage from '../goods/lists/FindGoodsHistoryPage';
import FindGoodsPage from '../goods/lists/FindGoodsPage';
import { GoodsList } from '../goods/lists/GoodsList';
import { HistoryList } from '../goods/lists/HistoryList';
import { firstReceiptList, type ReceiptListKey, receiptLists } from '../goods/lists/receiptLists';
import { ListsPage, listView } from './ListsPage';

/** The tab of goods: assigned waybills, published goods, and what came of earlier grabs. */
export default class ReceiptPage2 extends ListsPage<ReceiptListKey> {
  protected readonly title = t('receipt.rec_606');
  protected readonly offeredLists = receiptLists;
  protected readonly firstList = firstReceiptList;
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
      () => new HistoryList({ keepsFilterOpen: true }),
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
  publicityText: { color: '#fff' },
});
