import { action, observable } from 'mobx';
import { homeTitleBar } from '../../components/homeTitleBar';
import { TabPage, type TabRoute } from '../../components/TabPage';
import { t } from '../../i18n/I18nManager';
import { BasePage } from '../../shell/base/BasePage';
import { AppEventEmitter } from '../../shell/base/events';
import { lazyView } from '../../shell/base/lazyView';
import { LocationInit } from '../../shell/settings/LocationInit';
import EntrustPage from './lists/EntrustPage';
import FindGoodsPage from './lists/FindGoodsPage';
import { askForFirstGoods } from './lists/GoodsList';

/** The operator lets drivers start on one of the other two, so only this one can wait. */
const FindGoodsHistoryPage = lazyView(() => import('./lists/FindGoodsHistoryPage'));

const positions = { EntrustPage: 0, FindGoodsPage: 1, FindGoodsHistoryPage: 2 } as const;

type TabKey = keyof typeof positions;

/** The tab of goods: assigned waybills, published goods, and what came of earlier grabs. */
export default class ReceiptPage extends BasePage {
  @observable private accessor chosenTab: TabKey | undefined;
  private hasShownGoods = false;

  /** Made once, so that neither a change of tab nor the red dot draws a list anew. */
  private readonly routes: TabRoute<TabKey>[] = [
    {
      key: 'EntrustPage',
      title: t('ReceiptPage.EntrustPage.tabName'),
      content: <EntrustPage receiptPage={this} />,
      isEager: true,
    },
    { key: 'FindGoodsPage', title: t('ReceiptPage.FindGoodsPage.tabName'), content: <FindGoodsPage /> },
    {
      key: 'FindGoodsHistoryPage',
      title: t('ReceiptPage.FindGoodsHistoryPage.tabName'),
      content: <FindGoodsHistoryPage isTab />,
    },
  ];

  /** The operator's first tab, however late his setting comes, until the driver has chosen one himself. */
  private get selectedTab() {
    return this.chosenTab ?? (LocationInit.fields.currentClickPosition === 1 ? 'FindGoodsPage' : 'EntrustPage');
  }

  @action private readonly select = (key: TabKey) => {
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
