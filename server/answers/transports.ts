import type { TransportStatusForDriver } from '../../src/model/api';
import { ScrambleServiceProxy } from '../../src/net/proxies/orders';
import {
  AgreementServiceProxy,
  ConsignmentServiceProxy,
  MessageServiceServiceProxy,
} from '../../src/net/proxies/waybills';
import { answer } from '../answer';
import { refused } from '../refusal';
import { holds, page } from './page';

/** The lists in which a driver finds his waybills; any other status stands for all of them. */
const lists: Record<string, TransportStatusForDriver[]> = {
  waitAccept: ['waitAccept'],
  onRoad: ['goingLoad', 'loadable', 'onRoad', 'exception', 'arrived'],
  acceptance: ['acceptance'],
};

function found<Item>(item: Item | undefined) {
  if (!item) throw refused('数据不存在');
  return item;
}

export const transportAnswers = [
  answer(ScrambleServiceProxy)({
    getScrambleList: ({ state, query }) =>
      page(
        state.orders.filter(
          (order) =>
            holds(query['Condition.VehiclesType'], order.vehiclesType) &&
            holds(
              query['Condition.QueryKey'],
              order.billCode,
              order.goods,
              order.deliveryAddress,
              order.receivingAddress,
            ),
        ),
        query,
      ),
    getScrambleDetail: ({ state, query }) => found(state.orders.find(({ id }) => id === query.id)),
  }),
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
  answer(AgreementServiceProxy)({ getAgreementTemps: () => ({ totalCount: 0, items: [] }) }),
  answer(MessageServiceServiceProxy)({
    getNoReadNumber: ({ state, driver }) =>
      state.messages.filter(({ driverId, isRead }) => driverId === driver.user.personID && !isRead).length,
    getMessagesList: ({ state, driver, query }) => ({
      items: page(
        state.messages.filter(({ driverId }) => driverId === driver.user.personID),
        query,
      ).items,
    }),
  }),
];
