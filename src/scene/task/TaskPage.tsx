import { InnerTabs } from '../../components/InnerTabs';
import { t } from '../../i18n/I18nManager';
import { BasePage } from '../../shell/base/BasePage';

/** The tab of the driver's waybills. */
export default class TaskPage extends BasePage {
  override renderView() {
    return <InnerTabs tabs={[{ title: t('task.tas_31'), badge: 'taskPage' }, { title: t('task.tas_32') }]} />;
  }
}
