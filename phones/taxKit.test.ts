import { screen } from '@testing-library/react-native';
import { NativeModules, Platform } from 'react-native';
import testIds from '@/model/testIds.json';
import { taxKit } from '@/platform/taxKit';
import { drivers } from '../e2e/client';
import { button, press, sees, shownTexts, startClient, until, withId } from './client';

const invoice = { driverInvoiceCode: 'FP1', invoiceReceiverName: '鲁运物流', totalAmountIncludeTax: 12_345 };
const requestLJPermissions = jest.fn(async () => {});
const ReportMethod = {
  register: jest.fn(async () => {}),
  getInvoices: jest.fn(async () => JSON.stringify({ driverInvoices: [invoice] })),
  confirmInvoice: jest.fn(async () => {}),
};

Object.assign(NativeModules, { ReportMethod, PermissionsMethod: { requestLJPermissions } });
Object.assign(taxKit, { channel: '安联' });

test('an invoice is agreed to through the kit, which only Android has', async () => {
  await startClient({ as: drivers.certified });
  await press(withId(testIds.TestTabbar.taskTab));
  await sees('已完结');
  if (Platform.OS === 'ios') return expect(shownTexts()).not.toContain('待开票');

  await press(() => screen.getByText('待开票'));
  await sees('价税合计金额：123.45');
  expect(requestLJPermissions).toHaveBeenCalledTimes(1);
  const registration = { enterpriseCode: 'member-operator', appIdentity: 'key-app', appKey: 'secret-app' };
  expect(ReportMethod.register).toHaveBeenCalledWith({
    ...registration,
    driverIdentity: expect.stringMatching(/^\d{17}[\dX]$/),
    openApiUrl: 'https://tax.example.com',
  });
  await press(button('同意开票'));
  await until(() => expect(ReportMethod.getInvoices).toHaveBeenCalledTimes(2));
  expect(ReportMethod.confirmInvoice.mock.calls).toEqual([[{ driverInvoiceCode: 'FP1' }]]);
});
