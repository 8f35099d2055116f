/** The two skins of the home tabs. Their screens are loaded when they are shown; only the first list comes with the client. */
import { memo } from 'react';
import { type TabName, type TabScreen, type UITemplate, UITemplateManager } from '@/components/UITemplateManager';
import ReceiptPage from '@/scene/goods/ReceiptPage';
import { Actions } from '@/shell/base/Actions';
import { Images } from '@/shell/base/Images';
import { lazyView } from '@/shell/base/lazyView';
import { colors } from '@/shell/base/theme';

const shop = lazyView(() => import('@/scene/mall/ShopPage'));
const task = lazyView(() => import('@/scene/task/TaskPage'));
const bill = lazyView(() => import('@/scene/bill/BillPage'));
const mine = lazyView(() => import('@/scene/mine/MineScreen'));

const tabs1: Record<TabName, TabScreen> = { shop, receipt: memo(ReceiptPage), task, bill, mine };

const UITemplate1: UITemplate = {
  getTabbarItemData: () => tabs1,
  getBankInfo: () => ({ bankBg: Images.newdriver.youka }),
  skipMessage: () => Actions.push('MessageScreen'),
};

const receipt2 = lazyView(() => import('@/scene/template2/ReceiptPage2'));
const task2 = lazyView(() => import('@/scene/template2/TaskPage2'));
const bill2 = lazyView(() => import('@/scene/template2/BillPage2'));
const mine2 = lazyView(() => import('@/scene/template2/MineScreen2'));

const tabs2: Record<TabName, TabScreen> = { shop, receipt: receipt2, task: task2, bill: bill2, mine: mine2 };

const UITemplate2: UITemplate = {
  getTabbarItemData: () => tabs2,
  getBankInfo: () => ({ bankBg: Images.newdriver.blue_bg, bankText: { color: colors.onTheme } }),
  skipMessage: () => Actions.push('MessageScreen2'),
};

UITemplateManager.register({ '1': UITemplate1, '2': UITemplate2 });
