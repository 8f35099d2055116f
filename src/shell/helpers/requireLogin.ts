import { ApiTokenService } from 'orvik-app-basic-module';
import { Actions } from '@/shell/base/Actions';

/** Whether somebody is logged in. A guest is led to the login. */
export function requireLogin() {
  if (ApiTokenService.getToken()) return true;
  Actions.push('LoginScreen', { showBack: true });
  return false;
}
