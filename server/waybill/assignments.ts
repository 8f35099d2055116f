import { BillReviewServiceProxy } from '../../src/net/proxies/billing';
import { ConsignmentServiceProxy } from '../../src/net/proxies/waybills';
import { type Driver, roleId } from '../account/records';
import { answer } from '../answer';
import { hoursFromNow } from '../dates';
import { membersOf } from '../fleet/records';
import { given } from '../needs';
import { found, invalid, refused } from '../refusal';
import type { PlatformState } from '../state';

/** What a driver does with a waybill that was assigned to him. */
export const assignmentAnswers = [
  answer(BillReviewServiceProxy)({
    acceptConsignment: {
      needs: { billId: given, channel: 'app' },
      reply: ({ state, driver, body }) => {
        const taken = { status: 'goingLoad', status_Text: '前往装货', statusTime: hoursFromNow(0) } as const;
        Object.assign(offer(state, driver, body.billId), taken);
      },
    },
    disallowConsignment: {
      needs: { billId: given, refusedCause: given },
      reply: ({ state, driver, body: { billId, refusedCause } }) => {
        if (refusedCause.length > 150) throw invalid('refusedCause', '拒绝理由不能超过150个字');
        const turnedDown = { status: 'refused', status_Text: '已拒绝', statusContent: refusedCause } as const;
        Object.assign(offer(state, driver, billId), turnedDown);
      },
    },
  }),
  answer(ConsignmentServiceProxy)({
    changeDriver: {
      needs: { consignmentId: given, driverId: given, driverName: given, driverMobileNo: given },
      reply: ({ state, driver, body }) => {
        const members = membersOf(state, driver);
        const waybill = waybillOf(state, [driver, ...members], body.consignmentId);
        const member = members.find((one) => roleId(one) === body.driverId && one.phone === body.driverMobileNo);
        if (!member) throw refused('该司机不是您的车队成员');
        if (waybill.isPrePay) throw refused('预付运单不能转单');
        if (!beforeLoading.includes(waybill.status ?? '')) throw refused('运单已装车，不能转单');
        if (body.carId && ![...member.cars, member.ship].some((craft) => craft?.id === body.carId))
          throw refused('该车辆不属于所选司机');
        const { driverId, carId: vehicleId, plateNumber, trailerPlateNumber } = body;
        Object.assign(waybill, { driverId, vehicleId, plateNumber, trailerPlateNumber });
      },
    },
  }),
];

const beforeLoading = ['waitAccept', 'goingLoad', 'loadable'];

const waybillOf = (state: PlatformState, owners: Driver[], waybillId: string) =>
  found(state.waybills.find(({ id, driverId = '' }) => id === waybillId && owners.map(roleId).includes(driverId)));

function offer(state: PlatformState, driver: Driver, waybillId: string) {
  const waybill = waybillOf(state, [driver], waybillId);
  if (waybill.status !== 'waitAccept') throw refused('该运单已处理，请刷新');
  return waybill;
}
