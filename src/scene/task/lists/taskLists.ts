import { PageSize } from 'orvik-app-basic-module/list';
import { t } from '@/i18n/I18nManager';
import { LiveList } from '@/shell/base/LiveList';
import { settings } from '@/shell/settings/settings';
import { getInvoices } from '@/stores/tax/invoices';
import { isSupportInvoice } from '@/stores/tax/taxChannel';
import { EntrustStore } from '@/stores/waybill/EntrustStore';

export type TaskListKey = 'AcceptPage' | 'HaveFinishedPage' | 'BillingAgentPage' | 'TobeReimbursed';

/** The lists that this build and its operator offer, in their order. */
export function offeredLists() {
  const lists: { key: TaskListKey; title: string }[] = [
    { key: 'AcceptPage', title: t('task.tas_31' /* 已接受 */) },
    { key: 'HaveFinishedPage', title: t('task.tas_32' /* 已完结 */) },
  ];
  if (isSupportInvoice()) lists.push({ key: 'BillingAgentPage', title: t('task.tas_35' /* 待开票 */) });
  if (settings.isDriverSubmitExpense) lists.push({ key: 'TobeReimbursed', title: t('task.tas_37' /* 待报销 */) });
  return lists;
}

export const acceptedList = () =>
  new LiveList({
    request: EntrustStore.onRoad,
    events: ['newMessage', 'checkTab', 'PerformTasks', 'loadingReturnEvent', 'locationEvent'],
  });

export const finishedList = () =>
  new LiveList({
    request: EntrustStore.acceptance,
    events: ['RefreshHaveFinishedPage', 'newMessage', 'PerformTasks', 'moneyMoved'],
  });

// These two lists need not know which tab was chosen: their reload waits until the driver sees them again.

export const invoiceList = () =>
  new LiveList({
    pageSize: PageSize.usual,
    request: async ({ skipCount, maxResultCount }) => ({
      items: await getInvoices(maxResultCount, skipCount / maxResultCount),
    }),
    events: ['TaskPageTab'],
  });

export const claimList = () =>
  new LiveList({ request: EntrustStore.reimbursable, events: ['TaskPageTab', 'newMessage'] });
