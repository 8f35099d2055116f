import type { TaxOperation } from './taxKit';

type Fields = Record<string, unknown>;

/** What the kit was asked, for tests and the console. */
const calls: [name: TaxOperation, record: Fields][] = [];
Object.assign(globalThis, { taxKitCalls: calls });

const CONFIRMED = 20;
const statusAfter: Partial<Record<TaxOperation, number>> = { pickup: 30, unload: 40, sign: 50, pod: 60 };
const statuses = new Map<unknown, number>();

let invoices = [
  invoice('FP24110301', '山东鲁运物流有限公司', 412_000),
  invoice('FP24110877', '济南钢城供应链管理有限公司', 187_550),
  invoice('FP24111456', '山东鲁运物流有限公司', 96_300),
];

/** Refuses the operations that are stored as `taxKitRefuses`, with commas between them. */
export function answer(name: TaxOperation, given: object = {}) {
  const { appKey, driverIdentity, ...record }: Fields = { ...given };
  calls.push([name, record]);
  if (localStorage.getItem('taxKitRefuses')?.split(',').includes(name)) throw new Error(`${name} is refused`);
  if (name === 'register' && !(appKey && driverIdentity)) throw new Error('unknown driver or key');
  if (record.shipmentCode === '') throw new Error('unknown shipment');

  const status = statusAfter[name];
  if (status) statuses.set(record.shipmentCode, status);
  if (name === 'confirmInvoice')
    invoices = invoices.filter((one) => one.driverInvoiceCode !== record.driverInvoiceCode);
  if (name === 'getShipmentStatus') return { status: statuses.get(record.shipmentCode) ?? CONFIRMED };
  if (name !== 'getInvoices') return undefined;
  const start = Number(record.currentPage) * Number(record.pageSize);
  return JSON.stringify({ driverInvoices: invoices.slice(start, start + Number(record.pageSize)) });
}

/** Amounts are in cents. */
function invoice(driverInvoiceCode: string, invoiceReceiverName: string, totalAmount: number) {
  const taxAmount = Math.round(totalAmount * 0.03);
  const totalAmountIncludeTax = totalAmount + taxAmount;
  return { driverInvoiceCode, invoiceReceiverName, taxRate: 0.03, totalAmount, taxAmount, totalAmountIncludeTax };
}
