import type { ConsignmentDetail, GoodsRecord } from '../../src/model/api';
import { driverId } from '../account/records';
import { hoursFromNow } from '../dates';
import { coal, corn, steel } from '../goods/records';

export const waybill = (
  number: number,
  driverPhone: string,
  goods: GoodsRecord,
  own: Partial<ConsignmentDetail> = {},
): ConsignmentDetail => ({
  ...goods,
  id: `waybill-${number}`,
  billCode: `YD88${String(number).padStart(6, '0')}`,
  carrierOrderId: `carrier-order-${number}`,
  orderPattern: 'normal',
  sourceOrderPattern: 'normal',
  driverId: driverId(driverPhone),
  vehiclesType: 'cargoTruck',
  planQty: 33,
  qty: 33,
  orderDate: hoursFromNow(-12 * number),
  statusTime: hoursFromNow(-2 * number),
  deliveryTime: hoursFromNow(12),
  receivingTime: hoursFromNow(60),
  ...own,
});

export const delivered: Partial<ConsignmentDetail> = {
  status: 'acceptance',
  status_Text: '已签收',
  receiptStatus: 'driverSended',
  evaluationStatus: 'unevaluated',
  loadingAmount: 32.86,
  showLoadingAmount: 32.86,
  showAcceptanceAmount: 32.8,
};

export const seedWaybills = (): ConsignmentDetail[] => [
  waybill(1, '13800000001', steel, { status: 'waitAccept', status_Text: '待接单', plateNumber: '鲁A8K356' }),
  waybill(2, '13800000001', coal, { ...delivered, plateNumber: '鲁A8K356', trailerPlateNumber: '鲁A22K8挂' }),
  waybill(3, '13800000001', corn, { ...delivered, plateNumber: '鲁A7152V' }),
  waybill(4, '13800000002', coal, {
    status: 'onRoad',
    status_Text: '运输中',
    plateNumber: '鲁J5D829',
    trailerPlateNumber: '鲁J31B6挂',
    loadingAmount: 32.94,
    showLoadingAmount: 32.94,
    trackKey: 'YD88000004',
    trackID: 203817,
    tid: 5518206,
  }),
  waybill(5, '13800000004', corn, { status: 'waitAccept', status_Text: '待接单', plateNumber: '鲁B6H217' }),
];
