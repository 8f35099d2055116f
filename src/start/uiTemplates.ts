/** The two skins of the home tabs. Their screens are loaded when they are shown; only the first list comes with the client. */
import { memo } from 'react';
import {
  type MineRowIcons,
  type TabbarItem,
  type TabName,
  type UITemplate,
  UITemplateManager,
} from '@/components/UITemplateManager';
import ReceiptPage from '@/scene/goods/ReceiptPage';
import { Actions } from '@/shell/base/Actions';
import { Images } from '@/shell/base/Images';
import { lazyView } from '@/shell/base/lazyView';
import { colors } from '@/shell/base/theme';

const { tab, newdriver } = Images;

const shop = lazyView(() => import('@/scene/mall/ShopPage'));
const task = lazyView(() => import('@/scene/task/TaskPage'));
const bill = lazyView(() => import('@/scene/bill/BillPage'));
const mine = lazyView(() => import('@/scene/mine/MineScreen'));

const tabs1: Record<TabName, TabbarItem> = {
  shop: { icon: tab.icon_shop_inactive, iconSelect: tab.icon_shop_active, component: shop },
  receipt: { icon: tab.icon_home_inactive, iconSelect: tab.icon_home_active, component: memo(ReceiptPage) },
  task: { icon: tab.icon_task_inactive, iconSelect: tab.icon_task_active, component: task },
  bill: { icon: tab.icon_bill_inactive, iconSelect: tab.icon_bill_active, component: bill },
  mine: { icon: tab.icon_mine_inactive, iconSelect: tab.icon_mine_active, component: mine },
};

const rowIcons1: MineRowIcons = {
  driver: Images.icon_my_driver,
  car: Images.icon_my_car,
  handCar: Images.icon_my_car,
  shipOwner: Images.icon_my_driver,
  ship: Images.icon_my_driver,
  payPassword: Images.icon_payment,
  realName: Images.icon_my_driver,
  version: Images.common.check_update,
  language: Images.language_switch,
  myCarTeam: Images.car_team_icon,
  carTeam: Images.car_team,
};

const UITemplate1: UITemplate = {
  getTabbarItemData: () => tabs1,
  getTabbarSelectedColor: () => ({ color: colors.theme }),
  getBankInfo: () => ({ bankBg: newdriver.youka }),
  getMineItemIcons: () => rowIcons1,
  skipMessage: () => Actions.push('MessageScreen'),
};

const receipt2 = lazyView(() => import('@/scene/template2/ReceiptPage2'));
const task2 = lazyView(() => import('@/scene/template2/TaskPage2'));
const bill2 = lazyView(() => import('@/scene/template2/BillPage2'));
const mine2 = lazyView(() => import('@/scene/template2/MineScreen2'));

const tabs2: Record<TabName, TabbarItem> = {
  shop: { icon: tab.icon_shop_inactive2, iconSelect: tab.icon_shop_active2, component: shop },
  receipt: { icon: tab.icon_home_inactive2, iconSelect: tab.icon_home_active2, component: receipt2 },
  task: { icon: tab.icon_task_inactive2, iconSelect: tab.icon_task_active2, component: task2 },
  bill: { icon: tab.icon_bill_inactive2, iconSelect: tab.icon_bill_active2, component: bill2 },
  mine: { icon: tab.icon_mine_inactive2, iconSelect: tab.icon_mine_active2, component: mine2 },
};

const rowIcons2: MineRowIcons = {
  driver: Images.icon_my_driver2,
  car: Images.icon_my_car2,
  handCar: Images.icon_my_handcar,
  shipOwner: Images.shipowner,
  ship: Images.ship,
  payPassword: Images.paypwd,
  realName: Images.realName,
  version: Images.update,
  language: Images.language,
  myCarTeam: Images.carTeam,
  carTeam: Images.carTeam,
};

const UITemplate2: UITemplate = {
  getTabbarItemData: () => tabs2,
  getTabbarSelectedColor: () => ({ color: '#005DFC' }),
  getBankInfo: () => ({
    bankBg: newdriver.blue_bg,
    bankText: { color: '#FFFFFF', opacity: 0.8 },
    btnColor: { color: '#0053D0' },
  }),
  getMineItemIcons: () => rowIcons2,
  skipMessage: () => Actions.push('MessageScreen2'),
};

UITemplateManager.register({ '1': UITemplate1, '2': UITemplate2 });
