import { DriverServiceProxy, DriverTeamServiceProxy, EnterpriseServiceProxy } from '../../src/net/proxies/drivers';
import { CarServiceProxy, ShipOwnerServiceServiceProxy, ShipServiceProxy } from '../../src/net/proxies/vehicles';
import { WalletServiceProxy, WalletViewServiceProxy } from '../../src/net/proxies/wallet';
import { answer } from '../answer';

/** A driver, what he drives and whom he works for. */
export const driverAnswers = [
  answer(DriverServiceProxy)({ getCurrentDriver: ({ driver }) => driver.papers }),
  answer(CarServiceProxy)({
    getCurrentCar: ({ driver, query }) => driver.cars.filter(({ isHead }) => String(isHead) === query.isHead),
  }),
  answer(ShipOwnerServiceServiceProxy)({ getCurrentShipOwner: ({ driver }) => driver.shipOwner }),
  answer(ShipServiceProxy)({ getCurrShips: ({ driver }) => driver.ship }),
  answer(DriverTeamServiceProxy)({ isApplyTeamDriver: () => false, getAuditingCount: () => 1 }),
  answer(EnterpriseServiceProxy)({
    getOperatorList: () => ({
      nodes: [
        { id: 'enterprise-carrier-1', name: '山东鲁运物流有限公司', orgcode: '001001', areaName: '山东省-济南市' },
        { id: 'enterprise-carrier-2', name: '江苏苏运物流有限公司', orgcode: '001002', areaName: '江苏省-南京市' },
      ],
    }),
    getEnterPriseReporting: () => ({
      isOpenTrackReport: true,
      enterpriseCode: '37010001',
      androidSafetyCode: 'android-test-code',
      iosSafetyCode: 'ios-test-code',
      dataUploadType: 'test',
    }),
  }),
  answer(WalletServiceProxy)({ hasWallet: ({ driver }) => driver.hasWallet }),
  answer(WalletViewServiceProxy)({
    getView: () => ({ walletChannel: '平安钱包', content: '', viewType: 'none', operType: '' }),
  }),
];
