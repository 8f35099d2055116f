/** Vehicles, trailers, vessels and their owners. Names are the server's, letter for letter. */
import type {
  AddDefCarInput,
  AuditedEnterprise,
  BoundCar,
  CarAuthInput,
  CarAuthRecord,
  CarChangeState,
  CarDisabledItem,
  CarStatusInput,
  DefCarItem,
  DriverCar,
  NoUseCarRecord,
  PlateCheck,
  ShipAuthInput,
  ShipAuthRecord,
  ShipOwnerAuthInput,
  ShipOwnerAuthRecord,
  TeamCarRecord,
  VesselItem,
} from '@/model/api';
import { controller, listOf, of, pageOf } from '@/net/endpoint';

export const CarServiceProxy = controller('Auth/Car', {
  getCarDetail: { verb: 'GET', params: ['CarId!'], result: of<CarAuthRecord>() },
  getCurrentCar: { verb: 'GET', params: ['isHead'], result: listOf<CarAuthRecord>() },
  submitCar: { verb: 'POST', body: of<CarAuthInput>() },
  submitCarHead: { verb: 'POST', body: of<CarAuthInput>() },
  getNoUseCarList: {
    verb: 'GET',
    params: ['Condition.PlateNumber', 'SkipCount', 'MaxResultCount'],
    result: pageOf<NoUseCarRecord>(),
  },
  createAvailableCar: { verb: 'POST', params: ['carID'], accept: false },
  deleteAvailableCar: { verb: 'DELETE', params: ['Ids!'] },
  updateCarStatus: { verb: 'POST', body: of<CarStatusInput>(), accept: false },
  getAppAuditedEnterpriseData: {
    verb: 'GET',
    params: [
      'Condition.orgCode',
      'Condition.SearchKey',
      'Condition.AscriptionEnterpriseID',
      'SkipCount',
      'MaxResultCount',
    ],
    result: pageOf<AuditedEnterprise>(),
  },
  updateCarData: { verb: 'POST', body: of<CarAuthInput>() },
  updateCarHeadData: { verb: 'POST', body: of<CarAuthInput>() },
  searchDriverCar: { verb: 'GET', params: ['DriverId', 'age', 'IsHead', 'EmissionType'], result: listOf<DriverCar>() },
  getDriverTeamAllCarr: {
    verb: 'GET',
    params: ['Condition.Key', 'Condition.DriverId', 'Condition.IsHead', 'SkipCount', 'MaxResultCount'],
    result: pageOf<TeamCarRecord>(),
  },
  getDriverBindCar: {
    verb: 'GET',
    params: ['Condition', 'SkipCount', 'MaxResultCount'],
    result: pageOf<BoundCar>(),
  },
  getDriverBindCount: { verb: 'GET', result: of<number>() },
  searchDriverGuaCar: { verb: 'GET', params: ['age', 'EmissionType'], result: listOf<DriverCar>() },
  getDisableReasonCar: { verb: 'GET', result: listOf<CarDisabledItem>() },
  getHasChangeData: { verb: 'GET', params: ['carId!'], result: of<CarChangeState>() },
  getCarChangeDataDetail: { verb: 'GET', params: ['carId!'], result: of<CarAuthRecord>() },
  getHasCarData: { verb: 'GET', params: ['platenumber!'], result: of<PlateCheck>() },
  getCarDetailByPlatenumber: {
    verb: 'GET',
    params: ['Platenumber!', 'AuditState'],
    result: of<CarAuthRecord | null>(),
  },
  changeBindDriver: { verb: 'POST', params: ['platenumber!'], accept: false },
  getDefCarList: {
    verb: 'GET',
    params: ['Condition.PlateNumber', 'Condition.LoginAccountName', 'Condition.IsHead', 'SkipCount', 'MaxResultCount'],
    result: pageOf<DefCarItem>(),
  },
  addDefCar: { verb: 'POST', body: of<AddDefCarInput>(), accept: false },
  updateCarPass: { verb: 'POST', body: of<unknown>(), accept: false },
  updateCarRefuse: { verb: 'POST', body: of<unknown>(), accept: false },
  updateCarHeadDataAndCarPass: { verb: 'POST', body: of<unknown>() },
  createEnterpriseCar: { verb: 'POST', body: of<unknown>(), accept: false },
  createEnterpriseCarHead: { verb: 'POST', body: of<unknown>(), accept: false },
  createCarBind: { verb: 'POST', body: of<unknown>() },
  unBindCar: { verb: 'POST', body: of<unknown>() },
  updateCarDataAndCarPass: { verb: 'POST', body: of<unknown>() },
  getDriverTeamOfCarList: { verb: 'GET' },
});

export const ShipServiceProxy = controller('Auth/Ship', {
  submitShip: { verb: 'POST', body: of<ShipAuthInput>(), accept: false },
  updateAppShipInfo: { verb: 'POST', body: of<ShipAuthInput>(), accept: false },
  getCurrShips: { verb: 'GET', result: of<ShipAuthRecord | null>() },
  createShip: { verb: 'POST', body: of<unknown>(), accept: false },
  updateShipInfo: { verb: 'POST', body: of<unknown>(), accept: false },
});

export const ShipOwnerServiceServiceProxy = controller('Auth/ShipOwnerService', {
  submitShipOwner: { verb: 'POST', body: of<ShipOwnerAuthInput>() },
  getCurrentShipOwner: { verb: 'GET', result: of<ShipOwnerAuthRecord | null>() },
  craeteShipOwner: { verb: 'POST', body: of<unknown>() },
  updateShipOwner: { verb: 'POST', body: of<unknown>(), accept: false },
  updateAppShipOwner: { verb: 'POST', body: of<unknown>(), accept: false },
});

export const AvailableShipServiceProxy = controller('Auth/AvailableShip', {
  getShipListByOwnerId: { verb: 'GET', result: listOf<VesselItem>() },
  removeAvailableShip: { verb: 'POST', body: of<unknown>() },
  createShipBind: { verb: 'POST', body: of<unknown>(), accept: false },
  unBindShip: { verb: 'POST', body: of<unknown>(), accept: false },
});

export const AvailableShipOwnerServiceServiceProxy = controller('Auth/AvailableShipOwnerService', {
  addAvailableShipOwner: { verb: 'POST', body: of<unknown>(), accept: false },
});
