/** Each check tells the driver of the first thing that is wrong with his form, and says whether nothing is. */
import { ask, demand } from '@/components/account/demand';
import { Regular } from '@/shell/settings/Regular';
import { PromoterStore } from './PromoterStore';

type Form<Field extends string> = Record<Field, string>;

export const canRegister = (
  { phone, checkcode, pwd, recommendCode }: Form<'phone' | 'checkcode' | 'pwd' | 'recommendCode'>,
  hasAgreed: boolean,
) =>
  Regular.phone(phone) &&
  demand(checkcode, 'appDriverHint:toast.inputSmsCode') &&
  Regular.checkcode(checkcode) &&
  demand(pwd, 'appDriverHint:toast.inputPwd') &&
  Regular.password(pwd) &&
  demand(hasAgreed, 'appDriverHint:toast.agreeWithUserAgreement') &&
  (!PromoterStore.open || !recommendCode || Regular.recommendCode(recommendCode));

export const canResetPassword = ({
  phone,
  checkcode,
  passwrod,
  checkpasswrod,
}: Form<'phone' | 'checkcode' | 'passwrod' | 'checkpasswrod'>) =>
  demand(phone, 'appDriverHint:toast.inputPhone') &&
  Regular.phone(phone) &&
  demand(checkcode, 'appDriverHint:toast.inputSmsCode') &&
  Regular.checkcode(checkcode) &&
  demand(passwrod, 'appDriverHint:toast.inputNewPwd') &&
  demand(Regular.passwordNoTip(passwrod), 'appDriverHint:toast.inputPwdError') &&
  demand(checkpasswrod, 'appDriverHint:toast.inputSurePwd') &&
  demand(Regular.passwordNoTip(checkpasswrod), 'appDriverHint:toast.inputSurePwdError') &&
  demand(checkpasswrod === passwrod, 'appDriverHint:toast.inputPasswordInconsistency');

export const canChangePassword = ({ oldpwd, newpwd, againpwd }: Form<'oldpwd' | 'newpwd' | 'againpwd'>) =>
  ask(Regular.passwordNoTip(oldpwd), 'appDriverHint:toast.oldPwdError') &&
  ask(Regular.passwordNoTip(newpwd), 'appDriverHint:toast.newPwdError') &&
  ask(Regular.passwordNoTip(againpwd), 'appDriverHint:toast.surePwdError') &&
  ask(newpwd !== oldpwd, 'appDriverHint:toast.pwdDisagree') &&
  ask(againpwd === newpwd, 'appDriverHint:toast.inputPasswordInconsistency');

export const canBindPhone = ({ phone, checkcode }: Form<'phone' | 'checkcode'>, hasAgreed: boolean) =>
  ask(phone, 'appDriverHint:toast.pleaseInputPhoneNumber') &&
  Regular.phone(phone) &&
  ask(checkcode, 'appDriverHint:toast.inputSmsCode') &&
  Regular.checkcode(checkcode) &&
  ask(hasAgreed, 'appDriverHint:toast.pleaseFirstAgreeAgreement');
