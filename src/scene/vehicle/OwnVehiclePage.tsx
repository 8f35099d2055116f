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
  /** A record that was never submitted counts as no record. */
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
        // Only the "quit" button leaves the form, and asks first: the driver may want to correct a mistyped plate.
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

  /** Called when the photo shows the licence of a vehicle that is already certified. */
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
      // The vehicle is the driver's by now, even if its record fails to load.
      this.showInstead(await cars().getCarDetail(id).catch(Failure.tell));
    };
    void this.runner.run(() => ({
      // A key of its own: the form can be submitted even while the result of this takeover is unknown.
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

  /** Opens the vehicle that was taken over in a new form, so that no entry or late answer of this form reaches it. */
  private showInstead(record: CarAuthRecord | undefined) {
    Toast.success(t('appDriverHint:toast.submitExamine' /* 已提交审核 */));
    if (!record || !this.isVisible) return this.close();
    const isHead = record.isHead ?? this.form.isHead;
    Actions.replace(isHead ? 'addCar' : 'handCar', { record, callBack: this.props.callBack });
  }
}
