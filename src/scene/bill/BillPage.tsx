import { NotBuilt } from '../../components/NotBuilt';
import { TitleBar } from '../../components/TitleBar';
import { t } from '../../i18n/I18nManager';
import { BasePage } from '../../shell/base/BasePage';

/** The tab of bills and receivables. */
export default class BillPage extends BasePage {
  override renderView() {
    return (
      <>
        <TitleBar title={t('BillPage.tabName')} showGoBack={false} />
        <NotBuilt />
      </>
    );
  }
}
