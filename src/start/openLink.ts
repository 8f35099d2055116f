import { ApiTokenService } from 'orvik-app-basic-module';
import type { ShellEvents } from '../platform/shell';
import { Actions } from '../shell/base/Actions';
import { AppInit } from './AppInit';

/** Opens what a link or a scanned code stands for, once the client has started. */
export function openLink({ host, id, promotionCode }: ShellEvents['scanEvent']) {
  AppInit.whenStarted(() => {
    const isLoggedIn = Boolean(ApiTokenService.getToken());
    if (host === 'findGoods') {
      if (!isLoggedIn) AppInit.toLogin();
      else if (Actions.currentScene !== 'SourceOfGoodsPage') {
        Actions.push('SourceOfGoodsPage', { billCode: id, findGoods: true });
      }
      return;
    }
    // An invitation is for new drivers.
    if (isLoggedIn) return;
    Actions.reset('MainScreen');
    Actions.push('RegScreen', { promotionCode });
  });
}
