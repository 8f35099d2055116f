import { NotBuilt } from '../../components/NotBuilt';
import { TabPage } from '../../components/TabPage';
import { t } from '../../i18n/I18nManager';
import { BasePage } from '../../shell/base/BasePage';

/** The tab of the driver's waybills. */
export default class TaskPage extends BasePage {
  override renderView() {
    return (
      <TabPage
        titleBar={{ showGoBack: false, isShowGradient: true }}
        routes={[
          { key: 'AcceptPage', title: t('task.tas_31'), content: <NotBuilt /> },
          { key: 'HaveFinishedPage', title: t('task.tas_32'), content: <NotBuilt /> },
        ]}
      />
    );
  }
}
