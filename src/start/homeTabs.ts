import './uiTemplates';
import { Image, type ImageURISource, Platform } from 'react-native';
import { type TabbarItem, UITemplateManager } from '@/components/UITemplateManager';
import { t } from '@/i18n/I18nManager';
import testIds from '@/model/testIds.json';
import { Images } from '@/shell/base/Images';
import { LoginStore } from '@/stores/account/LoginStore';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';

export interface HomeTab extends TabbarItem {
  title: string;
  isShow: boolean;
  testID: string;
}

/** Positions of the tabs; a hidden tab keeps its own. */
export const Tab = { shop: 0, receipt: 1, task: 2, bill: 3, mine: 4 } as const;

/** So that a press on another tab does not wait for the network. */
export function preloadTabs() {
  for (const { component, isShow } of homeTabs()) if (isShow) component.preload?.();
  if (Platform.OS !== 'web') return;
  // In a browser these pictures would share the line with the first goods.
  for (const picture of [Images.tab.icon_scan_in, Images.icon_iconfont_up])
    Image.prefetch((picture as ImageURISource).uri ?? '').catch(() => {});
}

/** The tabs of the main screen as they are for this user. */
export function homeTabs(): HomeTab[] {
  const { shop, receipt, task, bill, mine } = UITemplateManager.getUITemplate().getTabbarItemData();
  const { shopTab, receiptTab, taskTab, billTab, mineTab } = testIds.TestTabbar;
  return [
    { ...shop, title: t('IntegralShop.tabName' /* 商城 */), isShow: LoginStore.isShowShop, testID: shopTab },
    { ...receipt, title: t('ReceiptPage.tabName' /* 接单 */), isShow: true, testID: receiptTab },
    { ...task, title: t('scene.tab_21_2' /* 任务 */), isShow: true, testID: taskTab },
    // A fleet's leader sees the bills of its drivers.
    { ...bill, title: t('BillPage.tabName' /* 账单 */), isShow: !CarTeamStore.isApplyCarTeam, testID: billTab },
    { ...mine, title: t('mine.mine' /* 我的 */), isShow: true, testID: mineTab },
  ];
}
