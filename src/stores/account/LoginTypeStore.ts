import { computed } from 'mobx';
import { settings } from '@/shell/settings/settings';

export const LoginType = {
  Pwd: 'Pwd',
  Code: 'Code',
  PwdOrCode: 'PwdOrCode',
  PwdAndCode: 'PwdAndCode',
} as const;

export type LoginType = (typeof LoginType)[keyof typeof LoginType];

/** The ways to log in between which the driver may choose, if the platform allows both. */
export const LoginTab = { password: 0, code: 1 } as const;

export type LoginTab = (typeof LoginTab)[keyof typeof LoginTab];

const loginTypes: Record<string, LoginType> = { '0': LoginType.Pwd, '1': LoginType.PwdAndCode, '2': LoginType.Code };

/** How a driver may log in, as the platform's configuration says. */
class LoginMode {
  @computed get loginType(): LoginType {
    return loginTypes[settings.loginValidType] ?? LoginType.PwdOrCode;
  }

  /** What he must enter besides his phone number. */
  inputsOf(tab: LoginTab) {
    const chosen = tab === LoginTab.code ? LoginType.Code : LoginType.Pwd;
    const way = this.loginType === LoginType.PwdOrCode ? chosen : this.loginType;
    return { needsPassword: way !== LoginType.Code, needsCode: way !== LoginType.Pwd };
  }
}

export const LoginTypeStore = new LoginMode();
