import { action, observable } from 'mobx';
import { TabPage, type TabRoute } from '@/components/TabPage';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { lazyView } from '@/shell/base/lazyView';
import type { SceneProps } from '@/shell/base/scenes';
import CarTeamSureRelievePage from './CarTeamSureRelievePage';
import { SeeCarTeamApplyPage } from './SeeCarTeamApplyPage';

/** Loaded only when it is shown, since it brings the whole form engine. */
const DriverInfo = lazyView(() => import('./DriverInfo'));

type Tab = 'agreement' | 'papers' | 'leave';

/** A leader looks at one member, and decides whether he may join or leave. */
export default class CarLeaderShenHePage extends BasePage<SceneProps<'CarLeaderShenHePage'>> {
  @observable private accessor selected: Tab = this.props.isShowRelieveTab ? 'leave' : 'agreement';

  override renderView() {
    const { item, isShowRelieveTab } = this.props;
    const routes: TabRoute<Tab>[] = [
      { key: 'agreement', title: t('car_leader.car_29' /* 协议信息 */), content: <SeeCarTeamApplyPage item={item} /> },
      { key: 'papers', title: t('car_leader.car_30' /* 司机资料 */), content: <DriverInfo item={item} /> },
    ];
    if (isShowRelieveTab) {
      routes.push({
        key: 'leave',
        title: t('car_leader.car_36' /* 解除申请 */),
        content: <CarTeamSureRelievePage item={item} />,
      });
    }
    const titleBar = { title: t('car_leader.car_73' /* 我的车队 */) };
    return <TabPage titleBar={titleBar} routes={routes} selected={this.selected} onSelect={this.select} />;
  }

  private readonly select = action((tab: Tab) => {
    this.selected = tab;
  });
}
