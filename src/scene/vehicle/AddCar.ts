import config from '@/model/forms/CarAuthFormConfig.json';
import type { SceneProps } from '@/shell/base/scenes';
import { resumed } from '@/stores/certification/interruptedForms';
import { ownVehicle } from './form/kinds';
import { VehicleForm } from './form/VehicleForm';
import { OwnVehiclePage } from './OwnVehiclePage';

export default class AddCar extends OwnVehiclePage<SceneProps<'addCar'>> {
  protected readonly config = config;
  protected readonly form = resumed(new VehicleForm(ownVehicle, { record: this.record }));
}
