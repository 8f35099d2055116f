import { NotBuilt } from '../../components/NotBuilt';
import { TitleBar } from '../../components/TitleBar';
import { t } from '../../i18n/I18nManager';
import { BasePage } from '../../shell/base/BasePage';

/** The tab of the operator's mall. */
export default class ShopPage extends BasePage {
  override renderView() {
    return (
      <>
        <TitleBar title={t('IntegralShop.tabName')} showGoBack={false} />
        <NotBuilt />
      </>
    );
  }
}
