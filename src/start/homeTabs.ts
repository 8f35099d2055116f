import { type ComponentType, memo } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { t } from '../i18n/I18nManager';
import testIds from '../model/testIds.json';
import ReceiptPage from '../scene/goods/ReceiptPage';
import { Images } from '../shell/base/Images';
import { lazyView } from '../shell/base/lazyView';
import { LoginStore } from '../stores/account/LoginStore';
import { CarTeamStore } from '../stores/fleet/CarTeamStore';

export interface HomeTab {
  title: string;
  icon: ImageSourcePropType;
  iconSelect: ImageSourcePropType;
  component: ComponentType & { preload?(): void };
  isShow: boolean;
  testID: string;
}

/** Positions of the tabs; a hidden tab keeps its own. */
export const Tab = { shop: 0, receipt: 1, task: 2, bill: 3, mine: 4 } as const;

const tabPages = {
  shop: lazyView(() => import('../scene/mall/ShopPage')),
  receipt: memo(ReceiptPage),
  task: lazyView(() => import('../scene/task/TaskPage')),
  bill: lazyView(() => import('../scene/bill/BillPage')),
  mine: lazyView(() => import('../scene/mine/MineScreen')),
};

/** So that a press on another tab does not wait for the network. */
export function preloadTabs() {
  for (const { component, isShow } of homeTabs()) if (isShow) component.preload?.();
}

/** The tabs of the main screen as they are for this user. */
export function homeTabs(): HomeTab[] {
  const { tab } = Images;
  const { shopTab, receiptTab, taskTab, billTab, mineTab } = testIds.TestTabbar;
  return [
    {
      title: t('IntegralShop.tabName'),
      icon: tab.icon_shop_inactive,
      iconSelect: tab.icon_shop_active,
      component: tabPages.shop,
      isShow: LoginStore.isShowShop,
      testID: shopTab,
    },
    {
      title: t('ReceiptPage.tabName'),
      icon: tab.icon_home_inactive,
      iconSelect: tab.icon_home_active,
      component: tabPages.receipt,
      isShow: true,
      testID: receiptTab,
    },
    {
      title: t('scene.tab_21_2'),
      icon: tab.icon_task_inactive,
      iconSelect: tab.icon_task_active,
      component: tabPages.task,
      isShow: true,
      testID: taskTab,
    },
    {
      title: t('BillPage.tabName'),
      icon: tab.icon_bill_inactive,
      iconSelect: tab.icon_bill_active,
      component: tabPages.bill,
      // A fleet's leader sees the bills of its drivers.
      isShow: !CarTeamStore.isApplyCarTeam,
      testID: billTab,
    },
    {
      title: t('mine.mine'),
      icon: tab.icon_mine_inactive,
      iconSelect: tab.icon_mine_active,
      component: tabPages.mine,
      isShow: true,
      testID: mineTab,
    },
  ];
}
