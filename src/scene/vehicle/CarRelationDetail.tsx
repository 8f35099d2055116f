import { CommonRow } from '@/components/CommonRow/CommonRow';
import { FormPage } from '@/components/CommonRow/FormPage';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import config from '@/model/forms/CarAuthFormConfig.json';
import { AuthApi } from '@/net/services';
import { NeededRecord } from '@/shell/base/NeededRecord';
import type { SceneProps } from '@/shell/base/scenes';
import { ownVehicle } from './form/kinds';
import { VehicleForm } from './form/VehicleForm';

/** A vehicle that is bound to the driver, to be looked at only. */
export default class CarRelationDetail extends FormPage<SceneProps<'CarRelationDetail'>> {
  private readonly vehicle = new NeededRecord(
    async () => {
      const record = await AuthApi.getCarService().getCarDetail(this.props.carId);
      return record && new VehicleForm(ownVehicle, { record, isOnlyRead: true });
    },
    { isUsable: Boolean },
  );

  override fetchData() {
    this.vehicle.load();
  }

  override renderView() {
    const title = t('carAuth.titleDetail' /* 车辆详情 */);
    const { missing, value: form } = this.vehicle;
    if (form) return <CommonRow {...this.getPageOptions({ title, addView: () => null }, config, form)} />;
    return <Page titleBar={{ title }}>{missing && <MissingRecord {...missing} />}</Page>;
  }
}
