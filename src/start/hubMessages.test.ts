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

test('a phone that lies at home no longer records a waybill once its driver has signed for it on another', async () => {
  session.isOpen = true;
  recordTrajectoryOf({ id: 'waybill', status: 'onRoad' }, 'truck');
  jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver').mockResolvedValue({ items: [], totalCount: 0 });
  receiveHubMessage({ method: 'Auth.NewWebMessage' });
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(recordedWaybill()).toBeUndefined();
});
