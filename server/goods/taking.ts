import type { ConsignmentDetail, DriverScrambleInput, ScrambleOrder } from '@/model/api';
import { type Driver, roleId } from '../account/records';
import { hoursFromNow } from '../dates';
import { leadersOf, membersOf } from '../fleet/records';
import { tellOfWaybill } from '../message/sending';
import { found, invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { asChoice, usableCars } from '../vehicle/lists';
import { inStatus, waybill } from '../waybill/records';
import { asVesselChoice } from './choices';

/** What one driver has asked for on one order, in whichever way. */
export interface Offer {
  orderId: string;
  phone: string;
  /** Whose fleet he has bid under; the order does not show it. */
  fleet?: string;
  /** The fields that the order has for this driver after his offer. */
  terms: Partial<ScrambleOrder>;
  /** What his waybill will say about the order's fee, if there is one. */
  fee?: Partial<ConsignmentDetail>;
}

type Taking = Pick<
  DriverScrambleInput,
  | 'carId'
  | 'plateNumber'
  | 'carType'
  | 'trailerCarId'
  | 'trailerPlateNumber'
  | 'qty'
  | `driverTeam${'Id' | 'Name' | 'Tel'}`
>;

export function openOrder(state: PlatformState, orderId: string) {
  const order = found(state.orders.find(({ id }) => id === orderId));
  if (order.isOnlyShowOrder) throw refused('该货源仅供展示');
  if (order.autoStartTime && order.autoStartTime > hoursFromNow(0)) throw refused('该货源尚未开始');
  if (order.autoEndTime && order.autoEndTime < hoursFromNow(0)) throw refused('该货源已截止');
  return order;
}

/** Who is to drive: the sender, or the member whom he names as a fleet's leader. */
export function driverFor(state: PlatformState, sender: Driver, isForMember: boolean, memberId: string | undefined) {
  const driver = isForMember ? membersOf(state, sender).find((member) => roleId(member) === memberId) : sender;
  if (!driver) throw refused('该司机不是您的车队成员');
  if ((driver.papers ?? driver.shipOwner)?.auditState !== 'audited') throw refused('认证通过后才能抢单');
  return driver;
}

/** Refuses a vehicle, a trailer, a fleet or a quantity that the driver cannot have. Gives them as terms of the order. */
export function checkTaking(state: PlatformState, sender: Driver, driver: Driver, order: ScrambleOrder, body: Taking) {
  const { carId, carType, carryCapacity, plateNumber, trailer } = checkCarrier(state, sender, driver, order, body);
  if (carType !== body.carType) throw invalid('carType', '车辆类型与车辆不符');
  const leader = leadersOf(state, driver).find((one) => roleId(one) === body.driverTeamId);
  if (body.driverTeamId && !leader) throw refused('司机不属于该车队');
  if (body.driverTeamId && (!body.driverTeamName || body.driverTeamTel !== leader?.phone))
    throw refused('车队长信息有误');
  if (!(Number(body.qty) > 0)) throw invalid('qty', '抢单数量必须大于0');
  return {
    driverCarId: carId,
    driverPlateNumber: plateNumber,
    carType,
    driverCarryCapacity: carryCapacity,
    driverTrailerCarId: trailer?.id,
    driverTrailerPlateNumber: trailer?.plateNumber,
    driverQty: Number(body.qty),
  };
}

/** Refuses a vehicle or a trailer that the driver cannot have, and a plate that belongs to another one. */
export function checkCarrier(
  state: PlatformState,
  sender: Driver,
  driver: Driver,
  goods: Pick<ScrambleOrder, 'vehiclesType'>,
  body: Pick<Taking, 'carId' | 'plateNumber' | 'trailerCarId' | 'trailerPlateNumber'>,
) {
  // The lists of vessels and trailers are those of whoever asks: so a leader can choose his own ones for a member, too.
  const owners = [driver, sender];
  const owner = owners.find(({ ship }) => ship && ship.id === body.carId) ?? driver;
  const carrier = carrierOf(state, owner, goods, body.carId);
  if (carrier.plateNumber !== body.plateNumber) throw invalid('plateNumber', '车牌号与车辆不符');
  const trailers = owners.flatMap((one) => usableCars(state, one)).filter(({ isHead }) => !isHead);
  const trailer = trailers.find(({ id }) => id === body.trailerCarId);
  if (body.trailerCarId && !trailer) throw refused('该挂车不可用');
  if (trailer?.plateNumber !== body.trailerPlateNumber) throw invalid('trailerPlateNumber', '挂车号牌与挂车不符');
  return { ...carrier, trailer };
}

export function carrierOf(
  state: PlatformState,
  driver: Driver,
  { vehiclesType }: Pick<ScrambleOrder, 'vehiclesType'>,
  id: string | undefined,
) {
  if (vehiclesType === 'cargoVessel') {
    if (!driver.ship || driver.ship.id !== id) throw refused('该船舶不可用');
    const { shipId, tripartiteId, shipType_Text, loadCapacity } = asVesselChoice(driver.ship);
    return { carId: shipId, plateNumber: tripartiteId, carType: shipType_Text, carryCapacity: loadCapacity };
  }
  const car = usableCars(state, driver).find((one) => one.isHead && one.id === id);
  if (!car) throw refused('该车辆不可用');
  return asChoice(car);
}

/** A driver has one offer on an order: a new one takes the place of the last. */
export function putOffer({ offers }: PlatformState, offer: Offer) {
  const earlier = offers.findIndex(({ orderId, phone }) => orderId === offer.orderId && phone === offer.phone);
  if (earlier >= 0) offers.splice(earlier, 1);
  offers.unshift(offer);
}

/** The offer has won: its quantity leaves the order and stands among the driver's tasks. */
export function giveWaybill(state: PlatformState, { orderId, phone, terms, fee }: Offer) {
  const order = found(state.orders.find(({ id }) => id === orderId));
  const { id, billId, billCode, autoStartTime, autoEndTime, vehiclesType, ...goods } = order;
  const qty = Number(terms.driverQty);
  order.qty = Math.max(0, Number((Number(order.qty) - qty).toFixed(3)));
  Object.assign(terms, { driverScrambleStatus: 'assginTurcked', driverScrambleStatus_Str: '已派单' });

  const won = waybill(state.freeWaybillNumber(500), phone, goods, {
    ...inStatus('goingLoad'),
    driverId: roleId(found(state.driverWithPhone(phone))),
    carrierOrderId: billId,
    carrierOrderCode: billCode,
    carrierAssignMode: 'scramble',
    orderDate: hoursFromNow(0),
    vehiclesType: vehiclesType === 'cargoVessel' ? 'cargoVessel' : 'cargoTruck',
    vehicleId: terms.driverCarId,
    plateNumber: terms.driverPlateNumber,
    trailerPlateNumber: terms.driverTrailerPlateNumber,
    qty,
    planQty: qty,
    scrambleCarQty: qty,
    ...(terms.driverPrice && { price: String(terms.driverPrice), unitPrice: terms.driverPrice }),
    ...fee,
  });
  state.waybills.unshift(won);
  tellOfWaybill(state, won, '已派单', '已生成，请按时前往装货。');
}
