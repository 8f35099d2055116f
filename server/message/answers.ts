import { FeedBackServiceProxy } from '../../src/net/proxies/configuration';
import { MessageServiceServiceProxy } from '../../src/net/proxies/waybills';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { page, paging } from '../lists';
import type { PlatformState } from '../state';

const messagesOf = (state: PlatformState, { user }: Driver) =>
  state.messages.filter(({ driverId }) => driverId === user.personID);

export const messageAnswers = [
  answer(MessageServiceServiceProxy)({
    getNoReadNumber: {
      needs: { sendMethod: 'app' },
      reply: ({ state, driver }) => messagesOf(state, driver).filter(({ isRead }) => !isRead).length,
    },
    getMessagesList: {
      needs: { 'Condition.SendMethod': 'app', ...paging },
      reply: ({ state, driver, query }) => page(messagesOf(state, driver), query),
    },
  }),
  answer(FeedBackServiceProxy)({ hasNewFeedMessage: () => false }),
];
