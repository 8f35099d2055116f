import { Failure } from 'orvik-app-basic-module';
import { BillReview } from '@/net/services';
import { refuseOffer } from './offers';

test.each([
  ['carried out when no offer is left, which some platforms write as null', { items: null, totalCount: 0 }, 1],
  ['not carried out when the offer still waits', { items: [{ id: 'waybill' }], totalCount: 1 }, 0],
  ['not carried out when it waits and his papers are yet to come', { items: [{ id: 'waybill', driverId: 'he' }] }, 0],
])('a refused offer whose answer was lost counts as %s', async (_, offers, times) => {
  jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver').mockResolvedValue(offers as never);
  const leave = jest.fn();
  await refuseOffer('waybill', '', leave).dealNoAnswer?.().catch(Failure.tell);
  expect(leave).toHaveBeenCalledTimes(times);
});
