import { InnerTabs } from '../../components/InnerTabs';
import { NotBuilt } from '../../components/NotBuilt';
import { t } from '../../i18n/I18nManager';
import { BasePage } from '../../shell/base/BasePage';

/** The tab of goods: assigned waybills, published goods, and what came of earlier grabs. */
export default class ReceiptPage extends BasePage {
  override renderView() {
    return (
      <>
        <InnerTabs
          routes={[
            { key: 'EntrustPage', title: t('ReceiptPage.EntrustPage.tabName') },
            { key: 'FindGoodsPage', title: t('ReceiptPage.FindGoodsPage.tabName') },
            { key: 'FindGoodsHistoryPage', title: t('ReceiptPage.FindGoodsHistoryPage.tabName') },
          ]}
        />
        <NotBuilt />
      </>
    );
  }
}
