import { runInAction } from 'mobx';
import type { EWalletChannel } from '../../model/api';
import { PayCenter } from '../../net/services';
import { Actions } from '../../shell/base/Actions';
import { ServerSettingStore } from '../../shell/settings/ServerSettingStore';
import { AuthStateStore } from '../certification/certification';
import { authAutoBindBank } from './authAutoBindBank';
import { PayCenterStore } from './PayCenterStore';

test.each<[EWalletChannel, boolean, number, boolean]>([
  ['虚拟钱包', true, 0, true],
  ['虚拟钱包', true, 1, false],
  ['虚拟钱包', false, 0, false],
  ['平安钱包', true, 0, false],
])('%s, binding allowed %s, %i cards: led to a card %s', async (channel, allowDriverBindCard, cards, isLed) => {
  const push = jest.spyOn(Actions, 'push').mockClear();
  jest.spyOn(AuthStateStore, 'isCanSkip').mockReturnValue(true);
  jest.spyOn(PayCenter.getWalletService(), 'getBankCardList').mockResolvedValue({ items: Array(cards) } as never);
  PayCenterStore.setChannel(channel);
  runInAction(() => Object.assign(ServerSettingStore.localObj, { allowDriverBindCard }));
  authAutoBindBank();
  await new Promise((resolve) => setTimeout(resolve));
  expect(push.mock.calls).toEqual(isLed ? [['OpenWalletVirtualWallet']] : []);
});
