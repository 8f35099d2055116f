import { RequestQueue } from '../../net/RequestQueue';
import { BillReview } from '../../net/services';

/** The driver's waybill with this code. The platform searches by part of a code, so its hit may be another one. */
export async function findWaybill(billCode: string) {
  const hits = await RequestQueue.addRequest(() =>
    BillReview.getConsignmentService().getListOfDriver({
      consignmentStatus: 'none',
      queryKey: billCode,
      isRunningOnly: false,
      isSearchSubmitExpense: false,
      skipCount: 0,
      maxResultCount: 1,
    }),
  );
  return hits?.items?.find((hit) => hit.id && (hit.billCode ?? billCode) === billCode);
}
