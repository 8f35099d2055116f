import { action, autorun, observable } from 'mobx';
import { TabPage } from '@/components/TabPage';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { BadgeCounter } from '@/stores/notices/BadgeCounter';
import { FleetCars } from './FleetCars';
import { FleetMembers } from './FleetMembers';
import { MyCarList } from './MyCarList';
import { MyDriverList } from './MyDriverList';

type Tab = 'MyDriverList' | 'MyCarList';

/** A leader's own fleet: its members and its vehicles. */
export default class MyCarTeamPage extends BasePage {
  @observable private accessor selected: Tab = 'MyDriverList';
  private readonly members = new FleetMembers();
  private readonly cars = new FleetCars(this);

  override initData() {
    const showCounts = autorun(() => {
      BadgeCounter.setDriverListCount(this.members.size);
      BadgeCounter.setCarListCount(this.cars.totalCount);
    });
    this.disposeOnUnmount(showCounts, ...this.members.watch(this), ...this.cars.watch(this));
  }

  override renderView() {
    const create = this.selected === 'MyCarList' && {
      rightTitle: t('car_leader.myc_59' /* 创建车辆 */),
      onRight: this.cars.create,
    };
    return (
      <TabPage
        titleBar={{ title: t('car_leader.car_73' /* 我的车队 */), ...create }}
        routes={[
          {
            key: 'MyDriverList',
            title: t('car_leader.myc_26' /* 司机 */),
            content: <MyDriverList members={this.members} />,
          },
          {
            key: 'MyCarList',
            title: t('car_leader.myc_27' /* 车辆 */),
            content: <MyCarList cars={this.cars} />,
            isEager: true,
          },
        ]}
        selected={this.selected}
        onSelect={this.select}
      />
    );
  }

  private readonly select = action((tab: Tab) => {
    this.selected = tab;
  });
}
