import type { ConsignmentDetail } from '@/model/api';
import { BillReview } from '@/net/services';
import { session } from '@/shell/base/session';
import { recordedWaybill, recordTrajectoryOf } from '@/stores/location/trajectory';
import { PayStore } from '@/stores/wallet/PayStore';
import { hubSamples } from '../../server/message/samples';
import { PlatformState } from '../../server/state';
import { hubMethods, receiveHubMessage } from './hubMessages';

test('the stand-in has a sample of each message, with which a browser test tries it', () => {
  expect(Object.keys(hubSamples(new PlatformState({ push: () => 0 }), '')).sort()).toEqual([...hubMethods].sort());
});

test('a payment shows in the balance also when nobody answers whether the driver has a wallet', async () => {
  jest.spyOn(PayStore, 'getMyBankEx').mockResolvedValue(true);
  jest.spyOn(PayStore, 'getHasWallet').mockResolvedValue(false);
  const ask = jest.spyOn(PayStore, 'getBalance').mockResolvedValue(true);
  session.isOpen = true;
  receiveHubMessage({ method: 'Pay' });
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(ask).toHaveBeenCalledTimes(1);
});

test.each<[string, ConsignmentDetail[], string | undefined]>([
  ['no longer records a waybill that its driver has signed for on another', [], undefined],
  ['goes on recording a waybill that an exception holds up', [{ id: 'waybill', status: 'exception' }], 'waybill'],
  ['goes on recording what a late list has not loaded yet', [{ id: 'waybill', status: 'loadable' }], 'waybill'],
])('a phone that hears of a message %s', async (_, items, recorded) => {
  session.isOpen = true;
  recordTrajectoryOf({ id: 'waybill', status: 'onRoad' }, 'truck');
  jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver').mockResolvedValue({ items });
  receiveHubMessage({ method: 'Auth.NewWebMessage' });
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(recordedWaybill()).toBe(recorded);
});
