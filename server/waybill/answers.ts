import type { TransportStatusForDriver } from '../../src/model/api';
import { EnterpriseServiceProxy } from '../../src/net/proxies/drivers';
import { ConsignmentServiceProxy } from '../../src/net/proxies/waybills';
import { answer } from '../answer';
import { holds, page } from '../lists';
import { found } from '../refusal';

/** The lists in which a driver finds his waybills; any other status stands for all of them. */
const lists: Record<string, TransportStatusForDriver[]> = {
  waitAccept: ['waitAccept'],
  onRoad: ['goingLoad', 'loadable', 'onRoad', 'exception', 'arrived'],
  acceptance: ['acceptance'],
};

export const waybillAnswers = [
  answer(ConsignmentServiceProxy)({
    getListOfDriver: ({ state, driver, query }) => {
      const statuses = lists[query['Condition.ConsignmentStatus'] ?? ''];
      const waybills = state.waybills.filter(
        ({ driverId, status, billCode, goods, plateNumber }) =>
          driverId === driver.user.personID &&
          (!statuses || (status && statuses.includes(status))) &&
          holds(query['Condition.QueryKey'], billCode, goods, plateNumber),
      );
      return page(waybills, query);
    },
    getDetail: ({ state, query }) => found(state.waybills.find(({ id }) => id === query.id)),
    getSettingIsLoadLineup: () => false,
    getPoundRoomSet: () => ({ poundRoomSet: '0' }),
    getProcessSetting: () => ({
      items: [
        { currentStatus: 'goingLoad', targetStatus: 'loadable', requirePic: 0, picMaxNum: '0,3' },
        { currentStatus: 'loadable', targetStatus: 'onRoad', requirePic: 1, picMaxNum: '1,3' },
        { currentStatus: 'onRoad', targetStatus: 'arrived', requirePic: 0, picMaxNum: '0,3' },
        { currentStatus: 'arrived', targetStatus: 'acceptance', requirePic: 1, picMaxNum: '1,3' },
      ],
    }),
  }),
  answer(EnterpriseServiceProxy)({
    getEnterPriseReporting: () => ({
      isOpenTrackReport: true,
      enterpriseCode: '37010001',
      androidSafetyCode: 'android-test-code',
      iosSafetyCode: 'ios-test-code',
      dataUploadType: 'test',
    }),
  }),
];
