import type { ConsignmentDetail, GoodsRecord, TransportStatusForDriver } from '@/model/api';
import { driverId } from '../account/records';
import { hoursFromNow } from '../dates';
import { coal, corn, steel } from '../goods/records';
import { feeAsked, safetyCheck } from './detailRecords';

/** What the platform calls each status, and what it tells the driver of it. */
const wordings: Record<TransportStatusForDriver, [name: string, content: string]> = {
  none: ['', ''],
  waitAccept: ['待接单', '承运商已派单，请及时接单'],
  goingLoad: ['待装货', '已接单，正在前往装货点'],
  loadable: ['装货中', '已到达装货点，等待装货'],
  onRoad: ['运输中', '货物已装好，正在运往卸货地'],
  exception: ['异常', '运输出现异常，等待承运商处理'],
  arrived: ['已到站', '已到达卸货地，等待签收'],
  acceptance: ['已签收', '货物已签收，回单等待确认'],
  refused: ['已拒绝', '已拒绝接单'],
  carrierRefused: ['已拒绝', '承运商已拒绝该运单'],
  cancel: ['已取消', '已取消运输'],
  backout: ['已撤销', '承运商已撤销该运单'],
  closed: ['已关闭', '运单已关闭'],
};

/** The fields that change together when a waybill enters a status. */
export function inStatus(status: TransportStatusForDriver, statusTime = hoursFromNow(0)) {
  const [status_Text, statusContent] = wordings[status];
  return { status, status_Text, statusContent, statusTime };
}

/** A whole waybill in the status that `own` names, else one that the driver has just accepted. */
export function waybill(
  number: number,
  driverPhone: string,
  goods: GoodsRecord,
  own: Partial<ConsignmentDetail> = {},
): ConsignmentDetail {
  const { status = 'goingLoad' } = own;
  const serial = String(number).padStart(6, '0');
  const billCode = `YD88${serial}`;
  const hoursInStatus = 1 + (number % 5);
  const isLoaded = ['onRoad', 'exception', 'arrived', 'acceptance'].includes(status);
  const hasArrived = status === 'arrived' || status === 'acceptance';
  return {
    carrierContacts: '赵调度',
    shipperContacts: '孙经理',
    carrierOrderCode: `HY88${serial}`,
    sourceOrderCode: `JH88${serial}`,
    transitDay: 3,
    ...goods,
    ...reportedPlaces(goods),
    id: `waybill-${number}`,
    billCode,
    shipmentCode: `SC88${serial}`,
    pickUpQrCode: `TD88${serial}`,
    carrierOrderId: `carrier-order-${number}`,
    orderPattern: 'normal',
    sourceOrderPattern: 'normal',
    driverId: driverId(driverPhone),
    vehiclesType: 'cargoTruck',
    vehicleId: `vehicle-of-waybill-${number}`,
    plateNumber: '鲁A8K356',
    planQty: 33,
    qty: 33,
    orderDate: hoursFromNow(-hoursInStatus - (isLoaded ? 40 : 4)),
    deliveryTime: hoursFromNow(isLoaded ? -30 : 12),
    receivingTime: hoursFromNow(isLoaded ? 42 : 84),
    ...inStatus(status, hoursFromNow(-hoursInStatus)),
    loadAditStatus: 'none',
    allowReAcceptance: false,
    currentViaStatus: 'none',
    currentLoadType: 'none',
    trackID: 203817,
    tid: 5518202 + number,
    ...(isLoaded && { loadingAmount: 32.86, showLoadingAmount: 32.86, trackKey: billCode }),
    ...(hasArrived && { arrivedTime: hoursFromNow(-hoursInStatus - (status === 'arrived' ? 0 : 1)) }),
    ...(status === 'acceptance' && delivered),
    ...own,
  };
}

export const delivered: Partial<ConsignmentDetail> = {
  status: 'acceptance',
  receiptStatus: 'driverSended',
  evaluationStatus: 'unevaluated',
  showAcceptanceAmount: 32.8,
};

const districtCodes = {
  岚山区: '371103',
  章丘区: '370114',
  路北区: '130203',
  江宁区: '320115',
  藁城区: '130109',
  黄岛区: '370211',
  贵池区: '341702',
  张家港市: '320582',
};

const districtCodeOf = (address = '') =>
  Object.entries(districtCodes).find(([district]) => address.includes(district))?.[1] ?? '370102';

/** Where the goods are loaded and unloaded, as the national platform is told. */
const reportedPlaces = (goods: GoodsRecord): Partial<ConsignmentDetail> => ({
  uploadDeliveryDistrictCode: districtCodeOf(goods.deliveryAddress),
  uploadFullDeliveryAddress: goods.deliveryAddress,
  uploadDeliveryLongitude: goods.deliveryLongitude,
  uploadDeliveryLatitude: goods.deliveryLatitude,
  uploadReceivingDistrictCode: districtCodeOf(goods.receivingAddress),
  uploadFullReceivingAddress: goods.receivingAddress,
  uploadReceivingLongitude: goods.receivingLongitude,
  uploadReceivingLatitude: goods.receivingLatitude,
});

export const seedWaybills = (): ConsignmentDetail[] => [
  waybill(1, '13800000001', steel, { status: 'waitAccept', plateNumber: '鲁A8K356' }),
  waybill(2, '13800000001', coal, { ...delivered, plateNumber: '鲁A8K356', trailerPlateNumber: '鲁A22K8挂' }),
  waybill(3, '13800000001', corn, { ...delivered, plateNumber: '鲁A7152V' }),
  waybill(4, '13800000002', coal, {
    status: 'onRoad',
    plateNumber: '鲁J5D829',
    trailerPlateNumber: '鲁J31B6挂',
    loadingAmount: 32.94,
    showLoadingAmount: 32.94,
    ...feeAsked,
    carEvaluateDetail: [
      safetyCheck('zhuangChe', { inspectTime: hoursFromNow(-7) }),
      safetyCheck('shouChe', { inspectTime: hoursFromNow(-4) }),
    ],
  }),
  waybill(5, '13800000004', corn, { status: 'waitAccept', plateNumber: '鲁B6H217' }),
];
