import { computed } from 'mobx';
import { SysConfig } from '../shell/settings/SysConfig';

export const LoginType = {
  Pwd: 'Pwd',
  Code: 'Code',
  PwdOrCode: 'PwdOrCode',
  PwdAndCode: 'PwdAndCode',
} as const;

export type LoginType = (typeof LoginType)[keyof typeof LoginType];

const loginTypes: Record<string, LoginType> = { '0': LoginType.Pwd, '1': LoginType.PwdAndCode, '2': LoginType.Code };

/** How a driver may log in, as the platform's configuration says. */
class LoginMode {
  @computed get loginType(): LoginType {
    return loginTypes[SysConfig.sysConfig?.LoginValidType ?? ''] ?? LoginType.PwdOrCode;
  }
}

export const LoginTypeStore = new LoginMode();
