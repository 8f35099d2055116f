import { action, observable } from 'mobx';
import { homeTitleBar } from '@/components/homeTitleBar';
import { TabPage, type TabRoute } from '@/components/TabPage';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { lazyView } from '@/shell/base/lazyView';
import EntrustPage from './lists/EntrustPage';
import FindGoodsPage from './lists/FindGoodsPage';
import { askForFirstGoods } from './lists/GoodsList';
import { firstReceiptList, type ReceiptListKey, receiptLists } from './lists/receiptLists';

/** Loaded only when it is shown: the operator can choose one of the other two lists as the first, but not this one. */
const FindGoodsHistoryPage = lazyView(() => import('./lists/FindGoodsHistoryPage'));

const positions = { EntrustPage: 0, FindGoodsPage: 1, FindGoodsHistoryPage: 2 } as const;

/** The tab of goods: assigned waybills, published goods, and what came of earlier grabs. */
export default class ReceiptPage extends BasePage {
  @observable private accessor chosenTab: ReceiptListKey | undefined;
  private hasShownGoods = false;

  private readonly contents: Record<ReceiptListKey, Pick<TabRoute, 'content' | 'isEager'>> = {
    EntrustPage: { content: <EntrustPage receiptPage={this} />, isEager: true },
    FindGoodsPage: { content: <FindGoodsPage /> },
    FindGoodsHistoryPage: { content: <FindGoodsHistoryPage isTab /> },
  };

  /** Created once. Otherwise a change of tab, or of the red dot, would draw a list anew. */
  private readonly routes = receiptLists().map((list) => ({ ...list, ...this.contents[list.key] }));

  /** The operator's first tab, until the driver has chosen one himself. */
  private get selectedTab() {
    return this.chosenTab ?? firstReceiptList();
  }

  @action private readonly select = (key: ReceiptListKey) => {
    this.hasShownGoods ||= this.selectedTab === 'FindGoodsPage';
    if (key === 'FindGoodsPage' && !this.hasShownGoods) askForFirstGoods();
    AppEventEmitter.emit('ReceiptPageTab', positions[key]);
    this.chosenTab = key;
  };

  override renderView() {
    const { routes, selectedTab, select } = this;
    return <TabPage titleBar={homeTitleBar()} routes={routes} selected={selectedTab} onSelect={select} />;
  }
}
