import { observable } from 'mobx';
import { AccountPage } from '@/components/account/AccountPage';
import config from '@/model/forms/ModifyPwdFormConfig.json';
import { Actions } from '@/shell/base/Actions';
import { LoginStore } from '@/stores/account/LoginStore';
import { canChangePassword } from './checks';
import { updateAccountPwd } from './passwords';

/** A driver who knows his password chooses another. */
export default class ModifyPwd extends AccountPage {
  override readonly state = observable({ oldpwd: '', newpwd: '', againpwd: '' });
  protected readonly config = config;

  /** Where the platform has demanded the change, nothing lies below: the arrow leads out of the account. */
  protected override readonly pageOptions = {
    onBack: () => (Actions.depth > 0 ? this.close() : LoginStore.loginOut()),
  };

  protected isComplete() {
    return canChangePassword(this.state);
  }

  protected submit() {
    return updateAccountPwd(this.state);
  }
}
