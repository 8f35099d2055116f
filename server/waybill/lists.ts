import type { TransportStatusForDriver } from '../../src/model/api';
import { ConsignmentServiceProxy } from '../../src/net/proxies/waybills';
import { roleId } from '../account/records';
import { answer } from '../answer';
import { membersOf } from '../fleet/records';
import { seenFrom } from '../goods/distance';
import { holds, page, paging } from '../lists';

/** The lists in which a driver finds his waybills; "none" stands for all of them. */
const lists: Record<string, TransportStatusForDriver[]> = {
  waitAccept: ['waitAccept'],
  onRoad: ['goingLoad', 'loadable', 'onRoad', 'exception', 'arrived'],
  acceptance: ['acceptance'],
};

const running: TransportStatusForDriver[] = ['loadable', 'onRoad', 'arrived'];

export const waybillListAnswers = answer(ConsignmentServiceProxy)({
  getListOfDriver: {
    needs: {
      'Condition.ConsignmentStatus': ['none', ...Object.keys(lists)],
      'Condition.IsRunningOnly': [true, false],
      'Condition.IsSearchSubmitExpense': [true, false],
      ...paging,
    },
    reply: ({ state, driver, query }) => {
      const list = query['Condition.ConsignmentStatus'];
      const statuses = query['Condition.IsRunningOnly'] === 'true' ? running : lists[list];
      // A fleet's leader follows what his drivers have taken; what is offered to them is theirs to answer.
      const owners = [driver, ...(list === 'waitAccept' ? [] : membersOf(state, driver))].map(roleId);
      const waybills = state.waybills.filter(
        ({ id, driverId = '', status, billCode, goods, plateNumber }) =>
          owners.includes(driverId) &&
          (!statuses || (status && statuses.includes(status))) &&
          !(query['Condition.IsSearchSubmitExpense'] === 'true' && state.openClaims.has(id)) &&
          holds(query['Condition.QueryKey'], billCode, goods, plateNumber),
      );
      return page(waybills.map(seenFrom(query['Condition.Longitude'], query['Condition.Latitude'])), query);
    },
  },
});
