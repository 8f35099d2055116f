import type { ConsignmentDetail, TransportStatusForDriver } from '@/model/api';
import { ConsignmentServiceProxy } from '@/net/proxies/waybills';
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

/** Signed for, but still a task: its receipt was sent back, or the end of its way has yet to be reported. */
const isUnfinished = ({ status, allowReAcceptance, sourceOrderPattern, signResult }: ConsignmentDetail) =>
  status === 'acceptance' && (allowReAcceptance || (sourceOrderPattern === 'varel' && signResult === 'none'));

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
      const isRunningOnly = query['Condition.IsRunningOnly'] === 'true';
      const isForClaims = query['Condition.IsSearchSubmitExpense'] === 'true';
      const statuses = isRunningOnly ? running : lists[list];
      const isListed = (waybill: ConsignmentDetail) =>
        !statuses ||
        statuses.includes(waybill.status ?? 'none') ||
        (list === 'onRoad' && !isRunningOnly && isUnfinished(waybill));
      // A fleet's leader follows what his drivers have taken; offers and claims are their own business.
      const owners = [driver, ...(list === 'waitAccept' || isForClaims ? [] : membersOf(state, driver))].map(roleId);
      const waybills = state.waybills
        .filter(isListed)
        .filter(
          ({ id, driverId = '', billCode, goods, plateNumber }) =>
            owners.includes(driverId) &&
            !(isForClaims && state.openClaims.has(id)) &&
            holds(query['Condition.QueryKey'], billCode, goods, plateNumber),
        );
      return page(waybills.map(seenFrom(query['Condition.Longitude'], query['Condition.Latitude'])), query);
    },
  },
});
