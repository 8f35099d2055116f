import type { TransportStatusForDriver } from '../../src/model/api';
import { EnterpriseServiceProxy } from '../../src/net/proxies/drivers';
import { ConsignmentServiceProxy } from '../../src/net/proxies/waybills';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import { found } from '../refusal';
import type { PlatformState } from '../state';

/** The lists in which a driver finds his waybills; "none" stands for all of them. */
const lists: Record<string, TransportStatusForDriver[]> = {
  waitAccept: ['waitAccept'],
  onRoad: ['goingLoad', 'loadable', 'onRoad', 'exception', 'arrived'],
  acceptance: ['acceptance'],
};

/** Another driver's waybill is refused like one that does not exist. */
const ownWaybill = (state: PlatformState, { user }: Driver, waybillId: string) =>
  found(state.waybills.find(({ id, driverId }) => id === waybillId && driverId === user.personID));

export const waybillAnswers = [
  answer(ConsignmentServiceProxy)({
    getListOfDriver: {
      needs: {
        'Condition.ConsignmentStatus': ['none', ...Object.keys(lists)],
        'Condition.IsRunningOnly': [true, false],
        'Condition.IsSearchSubmitExpense': [true, false],
        ...paging,
      },
      reply: ({ state, driver, query }) => {
        const statuses = lists[query['Condition.ConsignmentStatus']];
        const waybills = state.waybills.filter(
          ({ driverId, status, billCode, goods, plateNumber }) =>
            driverId === driver.user.personID &&
            (!statuses || (status && statuses.includes(status))) &&
            holds(query['Condition.QueryKey'], billCode, goods, plateNumber),
        );
        return page(waybills, query);
      },
    },
    getDetail: { needs: { id: given }, reply: ({ state, driver, query }) => ownWaybill(state, driver, query.id) },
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
    getEnterPriseReporting: {
      needs: { consignmentId: given },
      reply: () => ({
        isOpenTrackReport: true,
        enterpriseCode: '37010001',
        androidSafetyCode: 'android-test-code',
        iosSafetyCode: 'ios-test-code',
        dataUploadType: 'test',
      }),
    },
  }),
];
