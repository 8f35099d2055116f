import { CertificationPage } from '@/components/certification/CertificationPage';
import { t } from '@/i18n/I18nManager';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';
import type { VehicleForm } from './form/VehicleForm';

/** What the screens of the three forms share. */
export abstract class VehiclePage<Props> extends CertificationPage<Props> {
  protected abstract override readonly form: VehicleForm;

  /** The last question before a plate that was not submitted before is sent. */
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
      content: t('mine.add_154'),
      buttons: [
        { text: t('mine.use_292'), isCancel: true },
        ...this.offerOfPlate(next),
        { text: t('mine.add_155'), onClick: goOn },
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
      { text: t('labels.replacePlate', { plateNumber }), onClick: () => this.confirmNewPlate(plateNumber, replace) },
    ];
  }
}
