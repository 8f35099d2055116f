import { action } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { AuditState } from '@/model/api';
import { CertificateReminderTime } from '@/stores/notices/CertificateReminderTime';
import { isTurnedDown } from './auditStates';
import { CertificationForm, type FormInput, type HeldRecord } from './CertificationForm';
import { shownValues } from './shownValues';

const LONGEST_NAME = 20;

interface Identity {
  name: string;
  idNo: string;
}

/** What the forms of a driver and of a ship owner share: a name and an ID number that are entered once. */
export abstract class PersonForm<
  Held extends HeldRecord & Partial<Identity> & { refuseInfo?: string },
  Input extends Identity & FormInput,
  Extension extends object = object,
> extends CertificationForm<Held, Input, Extension> {
  /** True hides the reason of a refusal. */
  get isAuditRejectStatus() {
    return !(isTurnedDown(this.auditState) && this.record?.refuseInfo);
  }

  readonly onBlurText = action(() => {
    if ((this.authData.name ?? '').length <= LONGEST_NAME) return;
    this.write({ name: '' });
    Toast.fail(t('appDriverHint:toast.nameRule' /* 名字不能超过二十位 */));
  });

  protected override isHeldBack(key: string) {
    return !this.isCanEditImportantInfo && (key === 'name' || key === 'idNo');
  }

  protected override get identity() {
    return shownValues({ name: '', idNo: '' }, this.record);
  }

  protected override onSubmitted(stateBefore: AuditState) {
    if (stateBefore === 'auditRepulse') void CertificateReminderTime.deleteCertificatesReturnLocalTime();
    super.onSubmitted(stateBefore);
    Toast.success(t('appDriverHint:toast.submitExamine' /* 已提交审核 */));
  }
}
