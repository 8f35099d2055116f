import { InnerTabs } from '../../components/InnerTabs';
import { NotBuilt } from '../../components/NotBuilt';
import { t } from '../../i18n/I18nManager';
import { BasePage } from '../../shell/base/BasePage';

/** The tab of the driver's waybills. */
export default class TaskPage extends BasePage {
  override renderView() {
    return (
      <>
        <InnerTabs
          routes={[
            { key: 'AcceptPage', title: t('task.tas_31') },
            { key: 'HaveFinishedPage', title: t('task.tas_32') },
          ]}
        />
        <NotBuilt />
      </>
    );
  }
}
