/** Each check tells the driver of the first mistake in his form. It gives true if there is none. */
import { Toast } from 'orvik-app-basic-module';
import { demand } from '@/components/account/demand';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import { Regular } from '@/shell/settings/Regular';
import { PromoterStore } from '@/stores/account/PromoterStore';
import { platformWordsOf } from '@/utils/ruleTable';

type Form<Field extends string> = Record<Field, string>;

/** Checks a new password. A rule of the operator has a message of its own, since "incorrect" would not explain it. */
function fitsRule(password: string, message: TextKey) {
  const isFit = Regular.passwordNoTip(password);
  if (!isFit) Toast.fail(platformWordsOf('password') || t(message));
  return isFit;
}

export const canRegister = (
  { phone, checkcode, pwd, recommendCode }: Form<'phone' | 'checkcode' | 'pwd' | 'recommendCode'>,
  hasAgreed: boolean,
) =>
  Regular.phone(phone) &&
  demand(checkcode, 'appDriverHint:toast.inputSmsCode' /* 请输入验证码! */) &&
  Regular.checkcode(checkcode) &&
  demand(pwd, 'appDriverHint:toast.inputPwd' /* 请输入登录密码! */) &&
  fitsRule(pwd, 'login.inputPwd' /* 请输入密码 */) &&
  demand(hasAgreed, 'appDriverHint:toast.agreeWithUserAgreement' /* 请同意用户协议！ */) &&
  (!PromoterStore.open || !recommendCode || Regular.recommendCode(recommendCode));

export const canResetPassword = ({
  phone,
  checkcode,
  passwrod,
  checkpasswrod,
}: Form<'phone' | 'checkcode' | 'passwrod' | 'checkpasswrod'>) =>
  demand(phone, 'appDriverHint:toast.inputPhone' /* 请输入登录账号! */) &&
  Regular.phone(phone) &&
  demand(checkcode, 'appDriverHint:toast.inputSmsCode' /* 请输入验证码! */) &&
  Regular.checkcode(checkcode) &&
  demand(passwrod, 'appDriverHint:toast.inputNewPwd' /* 请输入新密码! */) &&
  fitsRule(passwrod, 'appDriverHint:toast.inputPwdError' /* 密码不正确! */) &&
  demand(checkpasswrod, 'appDriverHint:toast.inputSurePwd' /* 请输入确认密码! */) &&
  demand(Regular.passwordNoTip(checkpasswrod), 'appDriverHint:toast.inputSurePwdError' /* 确认密码不正确! */) &&
  demand(checkpasswrod === passwrod, 'appDriverHint:toast.inputPasswordInconsistency' /* 两次密码输入不一致! */);

export const canChangePassword = ({ oldpwd, newpwd, againpwd }: Form<'oldpwd' | 'newpwd' | 'againpwd'>) =>
  // The old password may be older than the operator's rule: only the platform can judge it.
  demand(oldpwd, 'appDriverHint:toast.oldPwdError' /* 旧密码不正确 */) &&
  fitsRule(newpwd, 'appDriverHint:toast.newPwdError' /* 新密码不正确 */) &&
  demand(Regular.passwordNoTip(againpwd), 'appDriverHint:toast.surePwdError' /* 确认密码不正确 */) &&
  demand(newpwd !== oldpwd, 'appDriverHint:toast.pwdDisagree' /* 新密码不能与旧密码相同 */) &&
  demand(againpwd === newpwd, 'appDriverHint:toast.inputPasswordInconsistency' /* 两次密码输入不一致! */);

export const canBindPhone = ({ phone, checkcode }: Form<'phone' | 'checkcode'>, hasAgreed: boolean) =>
  demand(phone, 'appDriverHint:toast.pleaseInputPhoneNumber' /* 请输入手机号码 */) &&
  Regular.phone(phone) &&
  demand(checkcode, 'appDriverHint:toast.inputSmsCode' /* 请输入验证码! */) &&
  Regular.checkcode(checkcode) &&
  demand(hasAgreed, 'appDriverHint:toast.pleaseFirstAgreeAgreement' /* 请先同意注册协议 */);
