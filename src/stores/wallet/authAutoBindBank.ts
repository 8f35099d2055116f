import { PayCenter } from '../../net/services';
import { Actions } from '../../shell/base/Actions';
import { inBackground } from '../../shell/base/background';
import { session } from '../../shell/base/session';
import { ServerSettingStore } from '../../shell/settings/ServerSettingStore';
import { AuthStateStore } from '../certification/certification';
import { PayCenterStore } from './PayCenterStore';

/** One channel takes a bank card as soon as the papers are handed in: a driver who has none is led there. */
export function authAutoBindBank() {
  const isOffered =
    PayCenterStore.getNodeJurisdiction('IsCanDoAuthBindBank') && ServerSettingStore.localObj.allowDriverBindCard;
  if (!isOffered || !AuthStateStore.isCanSkip()) return;
  const cards = PayCenter.getWalletService().getBankCardList({ skipCount: 0, maxResultCount: 10 });
  inBackground(session.during(cards), (page) => {
    if (!page?.items?.length) Actions.push('OpenWalletVirtualWallet');
  });
}
