import { action, observable, observableRef } from 'mobx';
import type {
  DefaultCarReply,
  DriverCar,
  GrabDriverTeam,
  OrderPayOption,
  ScrambleOrder,
  TeamDriverRecord,
  VesselItem,
} from '@/model/api';
import { isTractorUnit } from '@/model/vehicleWords';
import { AuthApi } from '@/net/services';
import { inBackground } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore, isByVessel } from '@/stores/certification/certification';
import { HandCarAuthStore } from '@/stores/certification/vehicles';
import { FindGoodsUtils } from '@/stores/grab/FindGoodsUtils';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';

export type ProxyDriver = Pick<TeamDriverRecord, 'id' | 'name' | 'loginAccountName'>;

/** What a grab begins with. */
export interface GrabStart {
  /** A fleet's leader acts for one of his drivers. */
  isTeamerScramble?: boolean;
  defaultCars?: DefaultCarReply;
  /** An entry for no fleet, and then the driver's fleets. */
  driverTeamList?: readonly GrabDriverTeam[];
}

/**
 * The fleet under which the driver has made each offer, by the id of the order. The platform's order does not name it.
 */
export const offerFleets = new Map<string, string | undefined>();

session.register({ reset: () => offerFleets.clear() });

/** Whether orders are taken under a fleet. */
export const areFleetsOn = () =>
  PayCenterStore.getNodeJurisdiction('IsSupportCarTeam') && settings.isOpenAuthTruckTeamWay;

export const getDefaultCar = (driverId: string) => AuthApi.getDriverServiceProxyService().getCurrDefCar(driverId);

/**
 * What is chosen for taking one order, or for handing on one waybill. Each confirmation page has its own `Grab`, so no
 * choice gets into the next one.
 */
export class Grab {
  readonly isTeamerScramble: boolean;
  @observableRef accessor proxyGrabbingDriverItem: ProxyDriver | undefined;
  @observableRef accessor carItem: Partial<DriverCar> = {};
  @observableRef accessor trailerCarItem: Partial<DriverCar> = {};
  @observableRef accessor vesselItem: Partial<VesselItem> = {};
  @observableRef accessor driverTeamItem: GrabDriverTeam | undefined;
  @observableRef accessor paymentItem: OrderPayOption | undefined;
  /** The price that the driver bids, as he has typed it. */
  @observable accessor biddingAmount = '';
  /** The quantity that he wants, as typed; empty when he names none. */
  @observable accessor grabOrderCount = '';
  /** The platform has told of a failure. The client still asks for the result, but the page is not locked any more. */
  @observable accessor isRefused = false;
  /** The driver has cancelled the grab. What has not been sent by then is not sent. */
  isCancelled = false;

  constructor(
    readonly orderItem: ScrambleOrder,
    { isTeamerScramble = false, defaultCars, driverTeamList = [] }: GrabStart = {},
  ) {
    this.isTeamerScramble = isTeamerScramble;
    this.choose({
      driverTeamItem: this.firstFleet(driverTeamList),
      grabOrderCount: orderItem.publishUnitType === 'cube' ? '1' : '',
    });
    if (this.isRebid) this.takeEarlierBid();
    else this.takeDefaults(defaultCars);
  }

  /** The driver changes his own bid, which keeps its vehicle and its fleet. */
  get isRebid() {
    return !this.isTeamerScramble && FindGoodsUtils.isRebid(this.orderItem);
  }

  get isByVessel() {
    return isByVessel(this.orderItem);
  }

  /** Who will drive; nobody while a leader has not chosen. */
  get driver(): ProxyDriver | undefined {
    return this.isTeamerScramble ? this.proxyGrabbingDriverItem : ownIdentity();
  }

  /** What carries the goods. The platform takes a vessel in the fields of a vehicle. */
  get carrier(): Partial<Pick<DriverCar, 'carId' | 'plateNumber' | 'carType' | 'carryCapacity'>> {
    const { shipId, tripartiteId, shipType_Text, loadCapacity } = this.vesselItem;
    const { carId, plateNumber, carType, carryCapacity } = this.carItem;
    return this.isByVessel
      ? { carId: shipId, plateNumber: tripartiteId, carType: shipType_Text, carryCapacity: loadCapacity }
      : { carId, plateNumber, carType, carryCapacity };
  }

  /** Goods that go by vessel have no trailer, even if the chosen driver usually pulls one. */
  get trailer() {
    const { carId, plateNumber } = this.isByVessel ? ({} as Partial<DriverCar>) : this.trailerCarItem;
    return { trailerCarId: carId, trailerPlateNumber: plateNumber };
  }

  getCarryCapacity() {
    return (!this.isByVessel && this.trailerCarItem.carryCapacity) || this.carrier.carryCapacity;
  }

  @action choose(choices: Partial<Pick<Grab, Choice>>) {
    Object.assign(this, choices);
  }

  /** Takes the chosen driver's usual vehicle, unless the leader has chosen another by the time it has loaded. */
  readonly chooseDriver = (driver: ProxyDriver) => {
    if (driver.id === this.proxyGrabbingDriverItem?.id) return;
    this.choose({ proxyGrabbingDriverItem: driver, carItem: {}, trailerCarItem: {} });
    inBackground(getDefaultCar(driver.id), (cars) => {
      if (this.proxyGrabbingDriverItem === driver && !this.carItem.carId) this.takeDefaults(cars);
    });
  };

  /**
   * The fleet that is chosen at first: that of the driver's last offer for the order. If the fleet of his bid is not
   * known, he must choose it himself, since its leader gets the freight.
   */
  private firstFleet(fleets: readonly GrabDriverTeam[]) {
    const earlierId = offerFleets.get(this.orderItem.id);
    const earlier = fleets.find(({ driverTeamOfDriverId }) => driverTeamOfDriverId === earlierId);
    if (earlier) return earlier;
    return this.isRebid && fleets.length > 1 ? undefined : (fleets[1] ?? fleets[0]);
  }

  private takeDefaults(cars: DefaultCarReply | undefined) {
    const { carInfoOutput: car, guaCarInfoOutput: trailer } = cars ?? {};
    // The usual trailer may have been sold. The driver then chooses the tractor again, and with it another trailer.
    const lacksTrailer = isTractorUnit(car?.carType) && !trailer;
    const hasOthers = !this.isTeamerScramble && hasTrailers();
    this.choose({ carItem: lacksTrailer && hasOthers ? {} : (car ?? {}), trailerCarItem: trailer ?? {} });
  }

  private takeEarlierBid() {
    const { driverCarId: carId, driverPlateNumber: plateNumber, driverCarryCapacity, ...bid } = this.orderItem;
    const { carType, carLength } = bid;
    if (this.isByVessel) {
      return this.choose({
        vesselItem: {
          shipId: carId,
          tripartiteId: plateNumber,
          shipType_Text: carType,
          loadCapacity: driverCarryCapacity,
        },
      });
    }
    this.choose({
      carItem: { carId, plateNumber, carType, carLength, carryCapacity: driverCarryCapacity },
      trailerCarItem: {
        carId: bid.driverTrailerCarId,
        plateNumber: bid.driverTrailerPlateNumber,
        carryCapacity: bid.driverQty,
      },
    });
  }
}

type Choice =
  | `${'proxyGrabbingDriver' | 'car' | 'trailerCar' | 'vessel' | 'driverTeam' | 'payment'}Item`
  | 'biddingAmount'
  | 'grabOrderCount'
  | 'isRefused';

const hasTrailers = () => HandCarAuthStore.enabled.some(({ auditState }) => auditState === 'audited');

export const ownIdentity = (): ProxyDriver => ({
  id: AuthStateStore.getRoleId(),
  name: AuthStateStore.getRoleName(),
  loginAccountName: AuthStateStore.getRoleLoginAccountName(),
});
