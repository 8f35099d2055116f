import { MessageServiceServiceProxy } from '../../src/net/proxies/waybills';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { hoursFromNow, isInDays } from '../dates';
import { page, paging } from '../lists';
import { demand, given } from '../needs';
import { found } from '../refusal';
import type { PlatformState } from '../state';
import { announcementAnswers } from './announcements';
import { feedbackAnswers } from './feedback';
import { type Message, message } from './records';

/** Puts a business message into a driver's box, and tells his clients. */
export function sendMessage(state: PlatformState, phone: string, own: Partial<Message>) {
  const { user } = found(state.driverWithPhone(phone));
  const number = state.messages.length + 100;
  const sent = message(number, phone, { driverId: user.personID, creationTime: hoursFromNow(0), ...own });
  state.messages.unshift(sent);
  state.hub.push(phone, { method: 'Auth.NewWebMessage' });
  return sent;
}

const messagesOf = (state: PlatformState, { user }: Driver) =>
  state.messages.filter(({ driverId }) => driverId === user.personID);

export const messageAnswers = [
  answer(MessageServiceServiceProxy)({
    getNoReadNumber: {
      needs: { sendMethod: 'app' },
      reply: ({ state, driver }) => messagesOf(state, driver).filter(({ isRead }) => !isRead).length,
    },
    getMessages: {
      needs: { 'Condition.SendMethod': 'app', ...paging },
      reply: ({ state, driver, query }) => page(messagesOf(state, driver), query),
    },
    getMessagesList: {
      needs: { 'Condition.SendMethod': 'app', ...paging },
      reply({ state, driver, query }) {
        const asked = messagesOf(state, driver).filter(({ creationTime }) =>
          isInDays(creationTime, query['Condition.StrTime'], query['Condition.EndTime']),
        );
        return page(
          asked.sort((one, other) => Number(other.topUp) - Number(one.topUp)),
          query,
        );
      },
    },
    readMessage: {
      needs: { messageIDs: given },
      reply({ state, driver, query }) {
        const own = messagesOf(state, driver);
        for (const asked of query.messageIDs.split(',')) found(own.find(({ id }) => id === asked)).isRead = true;
      },
    },
    readAll: {
      needs: {},
      reply({ state, driver, body }) {
        demand({ body }, { body: 'app' });
        for (const own of messagesOf(state, driver)) own.isRead = true;
      },
    },
  }),
  ...announcementAnswers,
  ...feedbackAnswers,
];
