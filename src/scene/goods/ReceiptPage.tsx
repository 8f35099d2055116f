import { InnerTabs } from '../../components/InnerTabs';
import { t } from '../../i18n/I18nManager';
import { BasePage } from '../../shell/base/BasePage';

/** The tab of goods: assigned waybills, published goods, and what came of earlier grabs. */
export default class ReceiptPage extends BasePage {
  override renderView() {
    return (
      <InnerTabs
        tabs={[
          { title: t('ReceiptPage.EntrustPage.tabName'), badge: 'receiptPage' },
          { title: t('ReceiptPage.FindGoodsPage.tabName') },
          { title: t('ReceiptPage.FindGoodsHistoryPage.tabName') },
        ]}
      />
    );
  }
}
