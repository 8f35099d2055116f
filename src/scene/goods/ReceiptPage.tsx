import { NotBuilt } from '../../components/NotBuilt';
import { TabPage } from '../../components/TabPage';
import { t } from '../../i18n/I18nManager';
import { BasePage } from '../../shell/base/BasePage';

/** The tab of goods: assigned waybills, published goods, and what came of earlier grabs. */
export default class ReceiptPage extends BasePage {
  override renderView() {
    return (
      <TabPage
        titleBar={{ showGoBack: false, isShowGradient: true }}
        routes={[
          { key: 'EntrustPage', title: t('ReceiptPage.EntrustPage.tabName'), content: <NotBuilt /> },
          { key: 'FindGoodsPage', title: t('ReceiptPage.FindGoodsPage.tabName'), content: <NotBuilt /> },
          { key: 'FindGoodsHistoryPage', title: t('ReceiptPage.FindGoodsHistoryPage.tabName'), content: <NotBuilt /> },
        ]}
      />
    );
  }
}
