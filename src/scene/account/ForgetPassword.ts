import { observable } from 'mobx';
import { AccountPage } from '@/components/account/AccountPage';
import config from '@/model/forms/ForgetPasswordFormConfig.json';
import type { SceneProps } from '@/shell/base/scenes';
import { sendVerifyCode } from '@/stores/account/sendVerifyCode';
import { canResetPassword } from './checks';
import { findPwd } from './passwords';

/** A driver proves with an SMS code that the account is his, and chooses a new password. */
export default class ForgetPassword extends AccountPage<SceneProps<'ForgetPassword'>> {
  override readonly state = observable({
    phone: this.props.phone ?? '',
    checkcode: '',
    passwrod: '',
    checkpasswrod: '',
  });
  protected readonly config = config;

  readonly sendSms = () => sendVerifyCode(this.state.phone, 'resetPassword');

  protected isComplete() {
    return canResetPassword(this.state);
  }

  protected submit() {
    return findPwd(this.state);
  }
}
