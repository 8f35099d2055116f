import { PageSize } from 'orvik-app-basic-module/list';
import type { ConsignmentDetail, TransportStatusForDriver } from '@/model/api';
import { RequestQueue } from '@/net/RequestQueue';
import { rowsOf } from '@/net/replies';
import { BillReview } from '@/net/services';

type Query = Parameters<ReturnType<typeof BillReview.getConsignmentService>['getListOfDriver']>[0];

/** One page of the driver's waybills: the first, unless the query says otherwise. */
export const askForWaybills = (query: Query) =>
  BillReview.getConsignmentService().getListOfDriver({
    isRunningOnly: false,
    isSearchSubmitExpense: false,
    skipCount: 0,
    ...query,
  });

/** Asks for waybills in the queue of the lists: after the requests that were made before. */
export const listWaybills = (query: Query) => RequestQueue.addRequest(() => askForWaybills(query));

/** The driver's waybill with this code. The platform searches by part of a code, so it may find newer ones, too. */
export async function findWaybill(billCode: string, ask = listWaybills) {
  const hits = await rowsOf(ask({ consignmentStatus: 'none', queryKey: billCode, maxResultCount: PageSize.usual }));
  return hits.find((hit) => hit.id && hit.billCode === billCode);
}

const accepted: readonly (TransportStatusForDriver | undefined)[] = [
  'goingLoad',
  'loadable',
  'onRoad',
  'exception',
  'arrived',
  'acceptance',
];

/** Whether a driver has accepted it, and nobody has cancelled it since. */
export const isAccepted = (waybill: ConsignmentDetail | undefined) => accepted.includes(waybill?.status);
