import { CertificationPage } from '@/components/certification/CertificationPage';
import { t } from '@/i18n/I18nManager';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';
import type { VehicleForm } from './form/VehicleForm';

/** What the screens of the three forms share. */
export abstract class VehiclePage<Props> extends CertificationPage<Props> {
  protected abstract override readonly form: VehicleForm;

  /** Asks the driver to confirm a plate that has never been submitted, before it is sent. */
  protected abstract confirmNewPlate(plateNumber: string, next: () => void): void;

  override fetchData() {
    void PickerDataStore.getCarDictionaryData();
  }

  protected override isCanRequest(next: () => void) {
    const { isReSubmit, isPlateInDoubt, authData } = this.form;
    const goOn = isReSubmit ? next : () => this.confirmNewPlate(authData.plateNumber, next);
    if (!isPlateInDoubt) return goOn();
    this.showModal({
      type: 'common',
      content: t('mine.add_154' /* 车辆号牌疑似与证照不一致，是否确认提交？ */),
      buttons: [
        { text: t('mine.use_292' /* 取消 */), isCancel: true },
        ...this.offerOfPlate(next),
        { text: t('mine.add_155' /* 强制提交 */), onClick: goOn },
      ],
    });
  }

  private offerOfPlate(next: () => void) {
    const plateNumber = this.form.plateOnOffer;
    if (!plateNumber) return [];
    const replace = () => {
      this.form.replacePlate(plateNumber);
      next();
    };
    return [
      {
        text: t('labels.replacePlate' /* 改用 {{plateNumber}} */, { plateNumber }),
        onClick: () => this.confirmNewPlate(plateNumber, replace),
      },
    ];
  }
}
