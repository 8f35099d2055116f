import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { DefCarItem } from '@/model/api';
import { isTractorUnit } from '@/model/vehicleWords';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { RequestRunner } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { checkLoad, DefaultChoice } from './DefaultChoice';

export default class DefaultCarSet extends DefaultChoice<SceneProps<'DefaultCarSet'>> {
  protected readonly title = t('mine.def_105' /* 默认用车设置 */);
  protected readonly isHead = true;
  private readonly saving = new RequestRunner();

  protected choose(vehicle: DefCarItem) {
    if (this.saving.isRunning) return;
    if (isTractorUnit(vehicle.carType)) this.chooseTrailer(vehicle);
    else if (checkLoad(vehicle)) this.requestSubmit(vehicle.carId);
  }

  private chooseTrailer({ carId }: DefCarItem) {
    const { driverPhone } = this.props;
    const callBack = (trailer: DefCarItem) => this.requestSubmit(carId, trailer.carId);
    const first = { loginAccountName: driverPhone, isHead: false, skipCount: 0, maxResultCount: 1 };
    void this.saving.run(() => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => AuthApi.getCarService().getDefCarList(first),
      isWanted: () => this.isVisible,
      dealResponse: (trailers) => {
        if (!trailers) return Toast.fail(t('appDriverHint:toast.getError' /* 获取失败 */));
        if (trailers.items?.length) return Actions.push('DefaultHandCarSet', { driverPhone, callBack });
        const content = t('components.sel_33' /* 牵引车必须选择挂车，请认证挂车！ */);
        this.showModal({ type: ModalEnum.Alert, content });
      },
    }));
  }

  private requestSubmit(carId: string, guaCarId?: string) {
    const { driverId, callBack } = this.props;
    void this.saving.run(() => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => AuthApi.getCarService().addDefCar({ driverId, carId, guaCarId }),
      dealResponse: () => {
        Toast.success(t('appDriverHint:toast.mycar35' /* 设置默认车辆成功 */));
        callBack?.();
        this.close();
      },
    }));
  }
}
