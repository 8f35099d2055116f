import { getTransportCount } from '@/components/cards/data/quantities';
import type { DriverScrambleInput, DriverSubmitScrambleInput, Num } from '@/model/api';
import { randomBytes } from '@/platform/randomBytes';
import { settings } from '@/shell/settings/settings';
import { LoginStore } from '@/stores/account/LoginStore';
import { ChannelConfig } from '@/utils/appProfile';
import { areFleetsOn, type Grab, ownIdentity } from './Grab';

/** What is sent for a direct grab. The position is added later. */
export const grabBody = (grab: Grab): DriverSubmitScrambleInput => {
  const { carId, plateNumber, carType } = grab.carrier;
  return {
    scrambleId: grab.orderItem.id,
    randomGuid: generateUUID(),
    channel: 'app',
    qty: quantityOf(grab),
    vehiclesType: grab.isByVessel ? 'cargoVessel' : 'cargoTruck',
    isTeamerScramble: grab.isTeamerScramble,
    ...withoutNulls({
      carId,
      plateNumber,
      carType,
      shipName: grab.vesselItem.shipName,
      registrationDate: grab.carItem.registrationDate,
      carLength: grab.carItem.carLength,
      ...grab.trailer,
      teamerSubDriverId: grab.proxyGrabbingDriverItem?.id,
      ...fleetOf(grab),
      carrierOrderPaymentSetId: grab.paymentItem?.optionsId,
      openId: LoginStore.userInfo.driverAppOpenId,
      subAppid: ChannelConfig.wx_app_id,
    }),
  };
};

/** What is sent for an appointment, a bid or a reservation by telephone. */
export const offerBody = (grab: Grab): DriverScrambleInput => ({
  scrambleInfoId: grab.orderItem.id,
  driverId: grab.driver?.id ?? '',
  driverName: grab.driver?.name ?? '',
  driverMobileNo: grab.driver?.loginAccountName ?? '',
  comment: '',
  qty: quantityOf(grab),
  driverPrice: grab.biddingAmount ? Number(grab.biddingAmount) : null,
  isTeamerScramble: grab.isTeamerScramble,
  ...withoutNulls({
    ...grab.carrier,
    carLength: grab.carItem.carLength,
    ...grab.trailer,
    ...(areFleetsOn() && fleetOf(grab)),
  }),
});

/** Whether the driver has named a quantity. If not, the order's line sets it, if there is one, or his vehicle. */
export const hasOwnQuantity = (grab: Grab) => grab.isRebid || grab.grabOrderCount !== '';

function quantityOf(grab: Grab): Num {
  const { unitType, proportion, driverQty = 0 } = grab.orderItem;
  if (grab.isRebid && !settings.isDriverScrambleCustomCount) return driverQty;
  if (grab.grabOrderCount) return grab.grabOrderCount;
  if (unitType === 'cube') return 1;
  const capacity = grab.getCarryCapacity() ?? 0;
  return unitType === 'ton' ? capacity : getTransportCount(unitType, capacity, proportion);
}

function fleetOf({ isTeamerScramble, driverTeamItem }: Grab) {
  const { id, ...leader } = isTeamerScramble
    ? ownIdentity()
    : { ...driverTeamItem, id: driverTeamItem?.driverTeamOfDriverId };
  return { driverTeamId: id, driverTeamName: leader.name, driverTeamTel: leader.loginAccountName };
}

/** Leaves out the fields that the platform has sent as null. */
const withoutNulls = <Fields extends object>(fields: Fields) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== null)) as Fields;

/** By this id the client later asks for the result of this grab. */
const generateUUID = () =>
  Array.from(randomBytes(16), (byte) => byte.toString(16).padStart(2, '0'))
    .join('')
    .replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
