import { ApiTokenService } from 'orvik-app-basic-module';
import { Actions } from '@/shell/base/Actions';
import { RecordLoader } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { ShopStore } from '@/stores/mall/ShopStore';
import { MessageStore } from '@/stores/message/MessageStore';
import { OilCardStore } from '@/stores/oil/OilCardStore';
import { PayStore } from '@/stores/wallet/PayStore';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import { Tab } from './homeTabs';

const forDriversOnly: readonly number[] = [Tab.shop, Tab.task, Tab.bill];

/** What lies behind a tab is brought up to date when the driver turns to it. */
const refresh: Record<number, () => void> = {
  [Tab.shop]: () => ShopStore.getShopUrl(),
  [Tab.receipt]: () => TaskProcessStore.getProcessSetting(),
  [Tab.task]: () => TaskProcessStore.getProcessSetting(),
  [Tab.mine]: () => {
    MessageStore.hasNewFeedMessage();
    OilCardStore.refreshOilCard();
    PayStore.getHasWallet();
  },
};

/** A press on a tab: it is selected, unless it is meant for drivers and nobody is logged in. */
export function onTabPress(selected: number, pressed: number, select: (position: number) => void) {
  RecordLoader.retryMissing();
  if (pressed === selected) return;
  const isLoggedIn = Boolean(ApiTokenService.getToken());
  if (!isLoggedIn && forDriversOnly.includes(pressed)) {
    if (Actions.currentScene !== 'LoginScreen') Actions.push('LoginScreen', { showBack: true });
    return;
  }
  select(pressed);
  if (!isLoggedIn) return;
  AppEventEmitter.emit('homeTabPress');
  refresh[pressed]?.();
}
