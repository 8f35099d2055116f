import { BillReview } from '@/net/services';
import { OpenPlan } from './OpenPlan';

test('who accepts a waybill declares whose card pays its tolls, if its own order asks for that, however late', async () => {
  const waybill = { id: 'w', billCode: 'YD1', carrierOrderId: 'order' };
  jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver').mockResolvedValue({ items: [waybill] });
  const late = (id?: unknown) => new Promise<boolean>((answer) => setTimeout(answer, 10, id === 'order'));
  jest.spyOn(BillReview.getEtcInvoiceService(), 'etcAuthConfirm').mockImplementation(late);
  const plan = new OpenPlan({ billCode: 'YD1' }, { isOpen: () => true, updateData: () => {} });
  await plan.getSourceDetails();
  expect(await plan.agreementRefusal()).toBe('请同意ETC重要提示');
});
