import config from '@/model/forms/HandCarAuthFormConfig.json';
import type { SceneProps } from '@/shell/base/scenes';
import { resumed } from '@/stores/certification/interruptedForms';
import { ownTrailer } from './form/kinds';
import { VehicleForm } from './form/VehicleForm';
import { OwnVehiclePage } from './OwnVehiclePage';

export default class HandCar extends OwnVehiclePage<SceneProps<'handCar'>> {
  protected readonly config = config;
  protected readonly form = resumed(new VehicleForm(ownTrailer, { record: this.record }));
}
