import { runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { BillReview } from '@/net/services';
import { DriverAuthStore } from '@/stores/certification/certification';
import { TaskAgreement } from './TaskAgreement';

const waybill = { billCode: 'YD1', driverId: 'me' };
const subcontract = { ...waybill, carrierAssignMode: 'subcontract' } as const;

function answerWith(value: string, hasAgreement: boolean, isFake = false) {
  const config = { isFake, helpCenter_Carrier2DriverAgreement_IsEnable: true, agreementTemplate_IsEnable: false };
  const items = [{ key: 'StartedAgreementItem', value }];
  jest.spyOn(BillReview.getSettingService(), 'getLogisticsSetting').mockResolvedValue({ items });
  jest.spyOn(BillReview.getAgreementService(), 'getAgreementConfigForCarrier2Driver').mockResolvedValue(config);
  jest.spyOn(BillReview.getAgreementInfoService(), 'hasAgreement').mockResolvedValue({ hasAgreement });
}

async function outcome(agreement: TaskAgreement) {
  await new Promise((settled) => setTimeout(settled));
  const { taskShowAgreement, loadShowAgreement } = agreement;
  return [taskShowAgreement && 'read', loadShowAgreement && 'accept'].filter(Boolean).join();
}

beforeEach(() => {
  runInAction(() => Object.assign(DriverAuthStore, { record: { id: 'me' } }));
});

test.each<[string, object, Parameters<typeof answerWith>, string]>([
  ['with a contract', waybill, ['1,6', true], 'read'],
  ['without one', waybill, ['1,6', false], 'accept'],
  ['of another driver', { ...waybill, driverId: 'other' }, ['6', true], ''],
  ['where the contract is off', waybill, ['1,2', false], ''],
  ['that the carrier grabbed', { ...waybill, isCarrierScramble: true }, ['6', false], ''],
  ['subcontracted, template off', subcontract, ['6', false, false], ''],
  ['subcontracted, help page on', subcontract, ['6', false, true], 'accept'],
])('a waybill %s', async (_, open, answers, expected) => {
  answerWith(...answers);
  const agreement = new TaskAgreement(() => true);
  agreement.getAgrement(open);
  expect(await outcome(agreement)).toBe(expected);
});

test('whoever must know waits for the question that is on its way', async () => {
  answerWith('6', false);
  const asked = jest.mocked(BillReview.getAgreementInfoService().hasAgreement).mockClear();
  const agreement = new TaskAgreement(() => true);
  agreement.getAgrement(waybill);
  expect(await agreement.ensureKnown()).toBe(true);
  expect(agreement.loadShowAgreement).toBe(true);
  expect(asked).toHaveBeenCalledTimes(1);
});

test.each<[string, object, Parameters<typeof answerWith>, string]>([
  ['has no such contracts', waybill, ['1,2', false], ''],
  ['has them', waybill, ['1,6', false], 'accept'],
  ['has none for what is subcontracted', subcontract, ['6', false, false], ''],
  ['has one for that, too', subcontract, ['6', false, true], 'accept'],
])('while the settings do not come, it holds that the operator %s', async (_, order, answers, expected) => {
  answerWith(...answers);
  const open = async () => {
    const agreement = new TaskAgreement(() => true);
    agreement.getAgrement(order);
    return [await agreement.ensureKnown(), await outcome(agreement)];
  };
  await open();
  const settings = jest.mocked(BillReview.getSettingService().getLogisticsSetting);
  const subcontracts = jest.mocked(BillReview.getAgreementService().getAgreementConfigForCarrier2Driver);
  // An answer without any settings may be a mistake.
  settings.mockResolvedValue({});
  await open();
  for (const service of [settings, subcontracts]) service.mockRejectedValue(new Failure('refused'));
  expect(await open()).toEqual([true, expected]);
});

test('of further tries that fail in their last step he hears nothing', async () => {
  jest.useFakeTimers();
  answerWith('6', false);
  const told = jest.spyOn(Toast, 'fail');
  const asked = jest.mocked(BillReview.getAgreementInfoService().hasAgreement).mockClear();
  asked.mockRejectedValue(new Failure('refused', '服务器繁忙'));
  new TaskAgreement(() => true).getAgrement(waybill);
  await jest.advanceTimersByTimeAsync(5000);
  expect([asked, told].map(({ mock }) => mock.calls.length)).toEqual([2, 1]);
});
