import { observable } from 'mobx';
import { AccountPage } from '@/components/account/AccountPage';
import { t } from '@/i18n/I18nManager';
import config from '@/model/forms/ModifyPwdFormConfig.json';
import { Actions } from '@/shell/base/Actions';
import { session } from '@/shell/base/session';
import { canChangePassword } from './checks';
import { updateAccountPwd } from './passwords';

/** A driver who knows his password chooses another. */
export default class ModifyPwd extends AccountPage {
  override readonly state = observable({ oldpwd: '', newpwd: '', againpwd: '' });
  protected readonly config = config;

  protected override readonly pageOptions = { onBack: () => this.goBack() };
  private isTried = false;

  protected isComplete() {
    return canChangePassword(this.state);
  }

  protected submit() {
    this.isTried = true;
    return updateAccountPwd(this.state);
  }

  /**
   * If the platform demands a new password, this is the only page. After a failed try the driver may go on with his
   * work. Before that he is led to the login, where he can reset a forgotten password. Unlike a log-out, that keeps the
   * papers he was filling in.
   */
  private goBack() {
    if (Actions.depth > 0) this.close();
    else if (this.isTried) Actions.goHome();
    else
      this.showModal({
        title: t('mine.dri_88' /* 提示 */),
        content: t('mine.set_102' /* 确定要退出吗？ */),
        onSubmit: () => {
          session.end();
          Actions.reset('LoginScreen');
        },
      });
  }
}
