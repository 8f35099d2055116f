import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { taxKit } from '@/platform/taxKit';
import { nodeFailure, registerList, settled, tellSuccess, unlessRefused } from './taxAccess';
import { NodeType } from './taxNodes';

/** An invoice of the tax platform that waits for the driver's consent. Amounts are in cents. */
export interface Invoice {
  driverInvoiceCode: string;
  invoiceReceiverName?: string;
  taxRate?: number;
  totalAmountIncludeTax?: number;
  taxAmount?: number;
  totalAmount?: number;
}

const node = NodeType.开票;

/** Pages count from 0. Whatever goes wrong gives an empty one. */
export const getInvoices = (pageSize: number, currentPage: number) =>
  settled<Invoice[]>(async () => {
    await registerList();
    const answer = await unlessRefused(taxKit.call('getInvoices', { pageSize, currentPage }), { node });
    const invoices = JSON.parse(answer || '{}')?.driverInvoices;
    return Array.isArray(invoices) ? invoices.filter(Boolean) : [];
  }, []);

/** Says whether the tax platform has taken the consent. */
export function confirmInvoice(driverInvoiceCode: string) {
  const loading = Toast.loading(t('appDriverHint:toast.loading' /* 加载中··· */));
  return settled(async () => {
    await registerList();
    await unlessRefused(taxKit.call('confirmInvoice', { driverInvoiceCode }), { node, message: nodeFailure(node) });
    tellSuccess(node);
    return true;
  }, false).finally(loading.hide);
}
