import { ApiTokenService } from 'orvik-app-basic-module';
import type { ShellEvents } from '@/platform/nativeShell';
import { Actions } from '@/shell/base/Actions';
import { PromoterStore } from '@/stores/account/PromoterStore';
import { ScanResultHandler } from '@/stores/grab/ScanResultHandler';
import { AppInit } from './AppInit';

/** Opens what a link or a scanned code stands for, once the client has started. */
export function openLink({ host, id, promotionCode }: ShellEvents['scanEvent']) {
  AppInit.whenStarted(() => void (host === 'findGoods' ? openGoods(id) : openInvitation(promotionCode)));
}

async function openGoods(billCode: string | undefined) {
  if (!ApiTokenService.getToken()) await AppInit.restoreLateLogin();
  if (!ApiTokenService.getToken()) return AppInit.toLogin();
  if (billCode) void ScanResultHandler.queryIsOverdue(billCode);
}

/** An invitation is for new drivers. The same one again leaves what he has typed. */
function openInvitation(promotionCode = '') {
  const isOpen = Actions.currentScene === 'RegScreen' && PromoterStore.invitation === promotionCode;
  if (ApiTokenService.getToken() || isOpen) return;
  PromoterStore.invitation = promotionCode;
  Actions.reset('MainScreen');
  Actions.push('RegScreen', { promotionCode });
}
