import type { ScrambleNotice, ScrambleOrder } from '@/model/api';
import { ScrambleServiceProxy } from '@/net/proxies/orders';
import type { Driver } from '../account/records';
import { answer, answerAnyone } from '../answer';
import { daysFromNow, hoursFromNow } from '../dates';
import { page, paging } from '../lists';
import { given } from '../needs';
import { found } from '../refusal';
import type { PlatformState } from '../state';
import { rivalGrab, rivalGrabs, winners } from './publicityRecords';
import type { Offer } from './taking';

type Comparison = (one: ScrambleNotice, other: ScrambleNotice) => number;

const byTime: Comparison = (one, other) => one.driverCreationTime.localeCompare(other.driverCreationTime);
const byPrice: Comparison = (one, other) => Number(one.driverPrice) - Number(other.driverPrice);

const orders: Record<string, Comparison> = {
  timeAsc: byTime,
  timeDesc: (one, other) => byTime(other, one),
  priceAsc: byPrice,
  priceDesc: (one, other) => byPrice(other, one),
};

/** The grabs of an order. Those from before it was opened again come last. */
function grabsOf(state: PlatformState, scrambleId: string, sorting: string) {
  const order = found(state.orders.find(({ id }) => id === scrambleId));
  const offered = state.offers.filter(({ orderId }) => orderId === scrambleId);
  const grabs = [...offered.map((offer) => asNotice(state, order, offer)), ...rivalGrabs(order)];
  return grabs.sort(orders[sorting]).sort((one, other) => Number(one.reOpenHistory) - Number(other.reOpenHistory));
}

function asNotice(state: PlatformState, order: ScrambleOrder, { phone, terms }: Offer): ScrambleNotice {
  return {
    ...rivalGrab(order, 1),
    driverPrice: order.unitPrice ?? '',
    ...terms,
    driverName: state.driverWithPhone(phone)?.user.personName ?? '',
    driverMobileNo: phone,
    driverTrailerPlateNumber: terms.driverTrailerPlateNumber ?? '',
    driverCapacity: terms.driverCarryCapacity ?? '',
    driverCreationTime: terms.driverTime ?? hoursFromNow(0),
  };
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
