import { CertificationPage } from '@/components/certification/CertificationPage';
import config from '@/model/forms/ShipownerAuthFormConfig.json';
import { LoginStore } from '@/stores/account/LoginStore';
import { resumed } from '@/stores/certification/interruptedForms';
import { confirmHolder } from './confirmHolder';
import { ShipownerForm } from './ShipownerForm';

export default class ShipownerAuth extends CertificationPage {
  protected readonly form = resumed(new ShipownerForm());
  protected readonly config = config;

  protected override isCanRequest(next: () => void) {
    const texts = {
      question: 'ShipownerAuth.tsx78' /* 请核查司机姓名【{{name}}】身份证号【{{… */,
      cancelText: 'ShipownerAuth.modify' /* 修改 */,
    } as const;
    confirmHolder({ page: this, form: this.form, ...texts }, next);
  }

  /** By the submission the account has become a ship owner's, so the user record is loaded again. */
  protected override onSubmitted() {
    super.onSubmitted();
    void LoginStore.getUserInfo({ isForceReq: true });
  }
}
