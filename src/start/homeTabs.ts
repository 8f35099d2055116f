import './uiTemplates';
import { prefetchImage } from 'orvik-app-basic-module';
import type { ImageSourcePropType } from 'react-native';
import { type TabName, type TabScreen, UITemplateManager } from '@/components/UITemplateManager';
import { t } from '@/i18n/I18nManager';
import testIds from '@/model/testIds.json';
import { Images } from '@/shell/base/Images';
import { LoginStore } from '@/stores/account/LoginStore';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';

export interface HomeTab {
  title: string;
  icon: ImageSourcePropType;
  iconSelect: ImageSourcePropType;
  component: TabScreen;
  isShow: boolean;
  testID: string;
}

/** Positions of the tabs; a hidden tab keeps its own. */
export const Tab = { shop: 0, receipt: 1, task: 2, bill: 3, mine: 4 } as const;

/** Loads the code and the icons of all tabs, so that no later press on one has to wait for the network. */
export function preloadTabs() {
  for (const { component, icon, iconSelect, isShow } of homeTabs()) {
    if (isShow) component.preload?.();
    prefetchImage(icon);
    prefetchImage(iconSelect);
  }
  // Icons of the tab with the goods. Without this they would load together with the first goods, and slow them down.
  prefetchImage(Images.scan);
  prefetchImage(Images.icon_iconfont_up);
  // The way back from a page that is first opened without a network.
  prefetchImage(Images.common.icon_back_arrow);
}

/** The tabs of the main screen as they are for this user. */
export function homeTabs(): HomeTab[] {
  const screens = UITemplateManager.getUITemplate().getTabbarItemData();
  const look = (name: TabName) => ({ ...Images.tab[name], component: screens[name] });
  const { shopTab, receiptTab, taskTab, billTab, mineTab } = testIds.TestTabbar;
  return [
    { ...look('shop'), title: t('IntegralShop.tabName' /* 商城 */), isShow: LoginStore.isShowShop, testID: shopTab },
    { ...look('receipt'), title: t('ReceiptPage.tabName' /* 接单 */), isShow: true, testID: receiptTab },
    { ...look('task'), title: t('scene.tab_21_2' /* 任务 */), isShow: true, testID: taskTab },
    // A fleet's leader sees the bills of its drivers.
    { ...look('bill'), title: t('BillPage.tabName' /* 账单 */), isShow: !CarTeamStore.isApplyCarTeam, testID: billTab },
    { ...look('mine'), title: t('mine.mine' /* 我的 */), isShow: true, testID: mineTab },
  ];
}
