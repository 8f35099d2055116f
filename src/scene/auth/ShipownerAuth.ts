import { CertificationPage } from '../../components/certification/CertificationPage';
import { t } from '../../i18n/I18nManager';
import config from '../../model/forms/ShipownerAuthFormConfig.json';
import type { SceneProps } from '../../shell/base/scenes';
import { ModalEnum } from '../../shell/modals/PemoModal';
import { LoginStore } from '../../stores/account/LoginStore';
import { ShipownerForm } from './ShipownerForm';

export default class ShipownerAuth extends CertificationPage<SceneProps<'ShipownerAuth'>> {
  protected readonly form = new ShipownerForm();
  protected readonly config = config;

  /** Name and number cannot be changed afterwards. */
  protected override isCanRequest(next: () => void) {
    const { name, idNo } = this.form.authData;
    this.showModal({
      type: ModalEnum.Confirm,
      content: t('ShipownerAuth.tsx78', { name, idNo }),
      cancelText: t('ShipownerAuth.modify'),
      onSubmit: next,
    });
  }

  /** The account has become a ship owner's. */
  protected override onSubmitted() {
    super.onSubmitted();
    void LoginStore.getUserInfo({ isForceReq: true });
  }
}
