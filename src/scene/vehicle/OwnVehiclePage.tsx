import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { CarAuthRecord } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { finishOrFail } from '@/shell/base/RequestRunner';
import type { SceneProps } from '@/shell/base/scenes';
import type { KnownVehicle, KnownVehicleCall } from '@/stores/certification/OcrManager';
import { CarAuthStore, HandCarAuthStore } from '@/stores/certification/vehicles';
import { DisableSwitch } from './DisableSwitch';
import { VehiclePage } from './VehiclePage';

const cars = () => AuthApi.getCarService();

/** The screen on which a driver certifies a vehicle or a trailer of his own. */
export abstract class OwnVehiclePage<Props extends SceneProps<'handCar'>> extends VehiclePage<Props> {
  /** One that was never submitted counts as none. */
  protected get record() {
    const { record } = this.props;
    return record?.auditState === 'none' ? undefined : record;
  }

  protected override ownOptions() {
    return {
      title: t('carAuth.title' /* 车辆认证 */),
      callBack: this.onKnownVehicle,
      addView: () => <DisableSwitch form={this.form} />,
    };
  }

  protected override onSubmitted() {
    this.props.callBack?.();
    this.close();
  }

  protected confirmNewPlate(plateNumber: string, next: () => void) {
    void this.runner.run(() => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => cars().getHasCarData(plateNumber),
      isWanted: this.isOpen,
      dealResponse: (check) => {
        if (!check?.hasCar) {
          const content = t('mine.add_135' /* 请核查车牌号【{{plateNumber}}】是… */, { plateNumber });
          return this.showModal({
            content,
            cancelText: t('mine.dri_79' /* 修改 */),
            submitText: t('mine.can_79' /* 确定 */),
            onSubmit: next,
          });
        }
        // Only its own button leaves the form, and asks first: he may have mistyped the plate, and want to correct it.
        this.showModal({
          type: 'common',
          content: check.errorMsg,
          buttons: [
            { text: t('mine.add_123' /* 退出认证 */), isCancel: true, onClick: this.onBack },
            { text: t('mine.add_127' /* 继续认证 */), onClick: next },
          ],
        });
      },
    }));
  }

  /** The photo is the licence of a vehicle that is certified already. */
  private readonly onKnownVehicle: KnownVehicleCall = (vehicle, read) => {
    const { form, record } = this;
    const isRenewal = record && (record.id === vehicle.id || record.plateNumber === vehicle.plateNumber);
    if (isRenewal) return form.handleOcrInfo('DrivingLicense', read);
    this.showModal({
      content: t('mine.add_197' /* 检测到已有相同车牌，请确认车牌号{{plateN… */, { plateNumber: vehicle.plateNumber }),
      onSubmit: () => this.takeOver(vehicle),
      onCancel: () => form.clearDrivingLicenseData(),
    });
  };

  private takeOver({ id, plateNumber }: KnownVehicle) {
    const summaries = [CarAuthStore, HandCarAuthStore];
    const showIt = async () => {
      this.props.callBack?.();
      // The vehicle is his by now, even if its record does not come.
      this.showInstead(await cars().getCarDetail(id).catch(Failure.tell));
    };
    void this.runner.run(() => ({
      // While this is in doubt, the form itself can be sent.
      doubtKey: id,
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      requestPromise: () => cars().changeBindDriver(plateNumber),
      dealResponse() {
        for (const summary of summaries) void summary.load();
        return showIt();
      },
      async dealNoAnswer() {
        await Promise.all(summaries.map(({ loader }) => loader.loadOrThrow()));
        const isHis = summaries.some(({ record }) => record?.some((car) => car.id === id));
        return finishOrFail(isHis, showIt);
      },
    }));
  }

  /** Opens that vehicle in a new form, so that nothing entered or still on its way for this one reaches it. */
  private showInstead(record: CarAuthRecord | undefined) {
    Toast.success(t('appDriverHint:toast.submitExamine' /* 已提交审核 */));
    if (!record || !this.isVisible) return this.close();
    const isHead = record.isHead ?? this.form.isHead;
    Actions.replace(isHead ? 'addCar' : 'handCar', { record, callBack: this.props.callBack });
  }
}
