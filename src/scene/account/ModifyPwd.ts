import { observable } from 'mobx';
import { AccountPage } from '../../components/account/AccountPage';
import config from '../../model/forms/ModifyPwdFormConfig.json';
import { canChangePassword } from './checks';
import { updateAccountPwd } from './passwords';

/** A driver who knows his password chooses another. */
export default class ModifyPwd extends AccountPage {
  override readonly state = observable({ oldpwd: '', newpwd: '', againpwd: '' });
  protected readonly config = config;

  protected isComplete() {
    return canChangePassword(this.state);
  }

  protected submit() {
    return updateAccountPwd(this.state);
  }
}
