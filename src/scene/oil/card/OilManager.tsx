import { CommonCell } from '@/components/CommonCell';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { setOrUpdateOilCardPassword } from '@/scene/oil/cardPassword';
import { DEFAULT_FUEL } from '@/scene/oil/fuels';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { findAndOpen } from '@/shell/base/runners';
import { AuthStateStore } from '@/stores/certification/certification';
import { ThreeRetry } from '@/stores/location/ThreeRetry';

/** The menu of the fuel card. */
export default class OilManager extends BasePage {
  override renderView() {
    const menu = [
      { labelText: t('mine.myo_68' /* 我的油卡 */), onPress: () => Actions.push('MyOil') },
      { labelText: t('mine.oil_17' /* 油站列表 */), onPress: () => this.openStations() },
      { labelText: t('mine.oil_25' /* 设置油卡密码/修改油卡密码 */), onPress: setOrUpdateOilCardPassword },
      { labelText: t('mine.oil_31' /* 找回油卡密码 */), onPress: () => Actions.push('FindOilPwd') },
    ];
    return (
      <Page titleBar={{ title: t('mine.oil_38' /* 油卡管理 */) }}>
        <CommonCell cellData={menu} />
      </Page>
    );
  }

  private openStations() {
    const find = () =>
      Promise.all([
        AuthApi.getDriverServiceProxyService().getDriverPreferFuel(AuthStateStore.getRoleId()),
        // The list asks for the stations around the last known position, so that is updated first.
        ThreeRetry.notPrecisePositioning(),
      ]);
    void findAndOpen('fuelStations', find, ([preference]) =>
      Actions.push('OilStationList', { defaultFuelName: preference?.preferFuelName || DEFAULT_FUEL }),
    );
  }
}
