import type { ScrambleNotice } from '../../src/model/api';
import { ScrambleServiceProxy } from '../../src/net/proxies/orders';
import type { Driver } from '../account/records';
import { answer, answerAnyone } from '../answer';
import { daysFromNow } from '../dates';
import { page, paging } from '../lists';
import { given } from '../needs';
import { found } from '../refusal';
import type { PlatformState } from '../state';
import { rivalGrabs, winners } from './publicityRecords';

type Comparison = (one: ScrambleNotice, other: ScrambleNotice) => number;

const byTime: Comparison = (one, other) => one.driverCreationTime.localeCompare(other.driverCreationTime);
const byPrice: Comparison = (one, other) => Number(one.driverPrice) - Number(other.driverPrice);

const orders: Record<string, Comparison> = {
  timeAsc: byTime,
  timeDesc: (one, other) => byTime(other, one),
  priceAsc: byPrice,
  priceDesc: (one, other) => byPrice(other, one),
};

/** Those from before the order was opened again come last. */
function grabsOf(state: PlatformState, scrambleId: string, order: string) {
  const grabs = rivalGrabs(found(state.orders.find(({ id }) => id === scrambleId)));
  return grabs.sort(orders[order]).sort((one, other) => Number(one.reOpenHistory) - Number(other.reOpenHistory));
}

function rankOf(state: PlatformState, { phone }: Driver, scrambleId: string) {
  const grabs = grabsOf(state, scrambleId, 'priceAsc');
  const position = grabs.findIndex(({ driverMobileNo }) => driverMobileNo === phone);
  const own = grabs[position];
  return own ? { ...own, rank: position + 1 } : null;
}

export const publicityAnswers = [
  answer(ScrambleServiceProxy)({
    getScrambleNoticeList: {
      needs: {
        'Condition.ScrambleId': given,
        'Condition.OrderType': Object.keys(orders),
        'Condition.IsRank': false,
        ...paging,
      },
      reply: ({ state, query }) =>
        page(grabsOf(state, query['Condition.ScrambleId'], query['Condition.OrderType']), query),
    },
    getScrambleNoticeRank: {
      needs: { ScrambleId: given },
      reply: ({ state, driver, query }) => rankOf(state, driver, query.ScrambleId),
    },
  }),
  answerAnyone(ScrambleServiceProxy)({
    getDriverScrambleAnnouncementByDriver: {
      needs: { 'Condition.RecentDays': [0, 3], ...paging },
      reply: ({ query }) => {
        const firstDay = daysFromNow(-Math.max(0, Number(query['Condition.RecentDays']) - 1));
        const recent = winners().filter(({ actionTime }) => actionTime >= firstDay);
        return page(recent, query);
      },
    },
  }),
];
