import { t } from '@/i18n/I18nManager';
import { settings } from '@/shell/settings/settings';

export type ReceiptListKey = 'EntrustPage' | 'FindGoodsPage' | 'FindGoodsHistoryPage';

/** `ReceiptPage2` passes its own list, since it has the search box itself. The filters then outlast a page. */
export interface SearchedElsewhere<List> {
  list?: List;
}

/** The lists of the receipt tab, in their order. */
export const receiptLists = (): { key: ReceiptListKey; title: string }[] => [
  { key: 'EntrustPage', title: t('ReceiptPage.EntrustPage.tabName' /* 委托 */) },
  { key: 'FindGoodsPage', title: t('ReceiptPage.FindGoodsPage.tabName' /* 找货 */) },
  { key: 'FindGoodsHistoryPage', title: t('ReceiptPage.FindGoodsHistoryPage.tabName' /* 历史 */) },
];

/** The list with which the operator lets drivers start. Read it in an observer, since his setting may come late. */
export const firstReceiptList = (): ReceiptListKey =>
  settings.currentClickPosition === 1 ? 'FindGoodsPage' : 'EntrustPage';
