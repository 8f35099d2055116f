import { MessageServiceServiceProxy } from '@/net/proxies/waybills';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { isInDays } from '../dates';
import { page, paging } from '../lists';
import { demand, given } from '../needs';
import { found } from '../refusal';
import type { PlatformState } from '../state';
import { announcementAnswers } from './announcements';
import { feedbackAnswers } from './feedback';

const messagesOf = (state: PlatformState, { user }: Driver) =>
  state.messages.filter(({ driverId }) => driverId === user.personID);

/** A message tells how its waybill stands now: one that was accepted is no longer offered. */
const listOf = (state: PlatformState, driver: Driver) =>
  messagesOf(state, driver).map((one) => ({
    ...one,
    status: state.waybillWithCode(one.billCode)?.status ?? one.status,
  }));

export const messageAnswers = [
  answer(MessageServiceServiceProxy)({
    getNoReadNumber: {
      needs: { sendMethod: 'app' },
      reply: ({ state, driver }) => messagesOf(state, driver).filter(({ isRead }) => !isRead).length,
    },
    getMessages: {
      needs: { 'Condition.SendMethod': 'app', ...paging },
      reply: ({ state, driver, query }) => page(listOf(state, driver), query),
    },
    getMessagesList: {
      needs: {
        'Condition.SendMethod': 'app',
        'Condition.StrTime': given,
        'Condition.EndTime': given,
        ...paging,
      },
      reply({ state, driver, query }) {
        const asked = listOf(state, driver).filter(({ creationTime }) =>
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
