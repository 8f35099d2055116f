import { FeedBackServiceProxy } from '../../src/net/proxies/configuration';
import { MessageServiceServiceProxy } from '../../src/net/proxies/waybills';
import { answer } from '../answer';
import { page } from '../lists';

export const messageAnswers = [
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
  answer(FeedBackServiceProxy)({ hasNewFeedMessage: () => false }),
];
