import type { ScrambleAnnouncement, ScrambleNotice, ScrambleOrder } from '@/model/api';
import { hoursFromNow } from '../dates';

const names = ['孙建国', '周大勇', '吴海涛', '郑立军', '冯志强', '褚永福', '韩宝山'];
const nameOf = (number: number) => names[number % names.length] ?? '';
const phoneOf = (number: number) => String(13_700_000_000 + number * 1_234_567);
const plateOf = (number: number) => `鲁${'QJCHR'[number % 5]}${String(60_317 + number * 1_109).slice(-5)}`;

/** The grab of a driver who has no account here; the higher its number, the older it is. */
export const rivalGrab = (order: ScrambleOrder, number: number): ScrambleNotice => ({
  reOpenHistory: 0,
  scrambleClass: order.scrambleClass ?? 'none',
  driverName: nameOf(number),
  driverQty: 30 + (number % 4),
  unitName: order.unitName ?? '',
  publishUnitType: order.publishUnitType ?? 'none',
  publishUnitType_Text: order.publishUnitType_Text ?? '',
  driverPrice: Number(order.unitPrice) + (order.scrambleClass === 'biddingPrice' ? ((number * 7) % 15) - 7 : 0),
  priceUnit_txt: order.priceUnit_txt ?? '',
  driverScrambleStatus_Str: '已报价',
  driverMobileNo: phoneOf(number),
  driverPlateNumber: plateOf(number),
  driverTrailerPlateNumber: number % 2 ? `${plateOf(number + 3).slice(0, -1)}挂` : '',
  carType: number % 2 ? '重型半挂牵引车' : '重型仓栅式货车',
  driverCapacity: 33,
  agentCarrierId: number % 3 ? '' : 'enterprise-carrier-2',
  carrierName: '临沂顺达运输有限公司',
  actionReason: '',
  actionReasonMemo: '',
  driverCreationTime: hoursFromNow(-number),
  driverCarLength: 13,
  driverYear: 6 + number,
  telMinutes: `${1 + (number % 3)}分钟`,
  telStartTime: hoursFromNow(-number),
});

/** Who else has asked for an order: a dozen drivers, the last few before it was opened again. */
export const rivalGrabs = (order: ScrambleOrder) =>
  Array.from({ length: 12 }, (_, index) => ({
    ...rivalGrab(order, index + 1),
    ...(index >= 8 && {
      reOpenHistory: 1,
      driverScrambleStatus_Str: '未中标',
      actionReason: '货源重新发布',
      actionReasonMemo: '货源重新发布',
    }),
  }));

/** The newest first: one every five hours. */
export const winners = (): ScrambleAnnouncement[] =>
  Array.from({ length: 13 }, (_, number) => ({
    billCode: `HY87${String(420 - number).padStart(6, '0')}`,
    actionTime: hoursFromNow(-5 * number),
    agentCarrierName: number % 3 === 1 ? '临沂顺达运输有限公司' : '',
    driverName: nameOf(number),
    driverPrice: 86 + ((number * 11) % 40),
    unitName: '吨',
    plateNumber: plateOf(number),
    trailerPlateNumber: number % 2 ? '' : `${plateOf(number + 3).slice(0, -1)}挂`,
    driverMobileNo: phoneOf(number),
    deliveryTime: number % 4 === 3 ? '' : hoursFromNow(24 - 5 * number),
  }));
