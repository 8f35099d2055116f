/** What screens and stores hand to each other about the waybill under way; gone when the client ends. */
export const CommonUtils = {
  /** Name under which the waybill's way is recorded; empty while none is under way. */
  entityName: '',
  billCode: '',
  carrierTel: '',
  consignmentId: '',
  trackId: '' as string | number,
  terminalId: '' as string | number,
  /** Goods that were scanned or linked to and wait to be opened. */
  SCAN_GRAB_ORDER_ID: '',
};
