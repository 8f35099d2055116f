import { t } from '@/i18n/I18nManager';
import config from '@/model/forms/CreateCarFormConfig.json';
import { AppEventEmitter } from '@/shell/base/events';
import type { SceneProps } from '@/shell/base/scenes';
import { resumed } from '@/stores/certification/interruptedForms';
import { fleetVehicle } from './form/kinds';
import { VehicleForm } from './form/VehicleForm';
import { VehiclePage } from './VehiclePage';

/** A fleet's leader enters a vehicle or a trailer of his fleet, or corrects one that is not approved yet. */
export default class CreateCar extends VehiclePage<SceneProps<'CreateCar'>> {
  protected readonly config = config;
  protected readonly form = resumed(new VehicleForm(fleetVehicle, { record: this.props.data }));

  protected override ownOptions() {
    return {
      title: t(
        this.form.isReSubmit ? 'CreateCarData.updateCar' /* 修改车辆信息 */ : 'CreateCarData.createCar' /* 创建车辆 */,
      ),
    };
  }

  protected confirmNewPlate(plateNumber: string, next: () => void) {
    const content = t('CreateCarData.stoc63' /* 请核查车牌号【{{plateNumber}}】是… */, { plateNumber });
    this.showModal({ content, cancelText: t('CreateCarData.modify' /* 修改 */), onSubmit: next });
  }

  protected override onSubmitted() {
    const { refreshCallback = () => AppEventEmitter.emit('refreshLiseter') } = this.props;
    refreshCallback();
    this.close();
  }
}
