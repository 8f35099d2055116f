/** The two skins of the home tabs. Their screens are loaded when they are shown; only the first list comes with the client. */
import { memo } from 'react';
import {
  type MineRowKind,
  type MineRowLook,
  type TabbarItem,
  type TabName,
  type UITemplate,
  UITemplateManager,
} from '../components/UITemplateManager';
import ReceiptPage from '../scene/goods/ReceiptPage';
import { Actions } from '../shell/base/Actions';
import { Images } from '../shell/base/Images';
import { lazyView } from '../shell/base/lazyView';
import { colors } from '../shell/base/theme';

const { tab, newdriver } = Images;

const shop = lazyView(() => import('../scene/mall/ShopPage'));

const tabs1: Record<TabName, TabbarItem> = {
  shop: {
    icon: tab.icon_shop_inactive,
    iconSelect: tab.icon_shop_active,
    component: shop,
  },
  receipt: {
    icon: tab.icon_home_inactive,
    iconSelect: tab.icon_home_active,
    component: memo(ReceiptPage),
  },
  task: {
    icon: tab.icon_task_inactive,
    iconSelect: tab.icon_task_active,
    component: lazyView(() => import('../scene/task/TaskPage')),
  },
  bill: {
    icon: tab.icon_bill_inactive,
    iconSelect: tab.icon_bill_active,
    component: lazyView(() => import('../scene/bill/BillPage')),
  },
  mine: {
    icon: tab.icon_mine_inactive,
    iconSelect: tab.icon_mine_active,
    component: lazyView(() => import('../scene/mine/MineScreen')),
  },
};

const rowLooks1: Record<MineRowKind, MineRowLook> = {
  driver: { leftIcon: Images.icon_my_driver },
  car: { leftIcon: Images.icon_my_car },
  handCar: { leftIcon: Images.icon_my_car },
  shipOwner: { leftIcon: Images.icon_my_driver },
  ship: { leftIcon: Images.icon_my_driver },
  payPassword: { leftIcon: Images.icon_payment },
  realName: { leftIcon: Images.icon_my_driver },
  version: { leftIcon: Images.common.check_update },
  language: { leftIcon: Images.language_switch },
  myCarTeam: {
    leftIcon: Images.car_team_icon,
    statusStyle: { color: '#fff' },
    statusViewStyle: { paddingHorizontal: 8, borderRadius: 16, backgroundColor: colors.warning },
  },
  carTeam: { leftIcon: Images.car_team },
};

const UITemplate1: UITemplate = {
  getTabbarItemData: () => tabs1,
  getTabbarSelectedColor: () => ({ color: colors.theme }),
  getBankInfo: () => ({ bankBg: newdriver.youka }),
  getMineItemLook: (kind) => rowLooks1[kind],
  skipMessage: () => Actions.push('MessageScreen'),
};

const tabs2: Record<TabName, TabbarItem> = {
  shop: {
    icon: tab.icon_shop_inactive2,
    iconSelect: tab.icon_shop_active2,
    component: shop,
  },
  receipt: {
    icon: tab.icon_home_inactive2,
    iconSelect: tab.icon_home_active2,
    component: lazyView(() => import('../scene/template2/ReceiptPage2')),
  },
  task: {
    icon: tab.icon_task_inactive2,
    iconSelect: tab.icon_task_active2,
    component: lazyView(() => import('../scene/template2/TaskPage2')),
  },
  bill: {
    icon: tab.icon_bill_inactive2,
    iconSelect: tab.icon_bill_active2,
    component: lazyView(() => import('../scene/template2/BillPage2')),
  },
  mine: {
    icon: tab.icon_mine_inactive2,
    iconSelect: tab.icon_mine_active2,
    component: lazyView(() => import('../scene/template2/MineScreen2')),
  },
};

const rowIcons2: Record<MineRowKind, MineRowLook['leftIcon']> = {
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
  getMineItemLook: (kind) => ({ leftIcon: rowIcons2[kind] }),
  skipMessage: () => Actions.push('MessageScreen2'),
};

UITemplateManager.register({ '1': UITemplate1, '2': UITemplate2 });
