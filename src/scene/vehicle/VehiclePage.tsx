import { CertificationPage } from '../../components/certification/CertificationPage';
import { t } from '../../i18n/I18nManager';
import { PickerDataStore } from '../../stores/certification/PickerDataStore';
import type { VehicleForm } from './form/VehicleForm';

/** What the screens of the three forms share. */
export abstract class VehiclePage<Props> extends CertificationPage<Props> {
  protected abstract override readonly form: VehicleForm;

  /** The last question before a vehicle that the platform does not have yet is sent. */
  protected abstract confirmNewPlate(next: () => void): void;

  override fetchData() {
    void PickerDataStore.getCarDictionaryData();
  }

  protected override isCanRequest(next: () => void) {
    const goOn = this.form.isReSubmit ? next : () => this.confirmNewPlate(next);
    if (!this.form.isPlateInDoubt) return goOn();
    this.showModal({
      content: t('mine.add_154'),
      submitText: t('mine.add_155'),
      cancelText: t('mine.use_292'),
      onSubmit: goOn,
    });
  }
}
