import { ApiTokenService } from 'orvik-app-basic-module';
import { BillReview } from '@/net/services';
import { MessageCentre } from './MessageCentre';

test.each([
  [
    'a page whose empty row was left out is followed by another',
    { items: [{ id: 1 }], totalCount: 45 },
    [1, true, undefined],
  ],
  ['a page that has not come is no empty one', undefined, [0, false, 0]],
])('%s', async (_name, page, state) => {
  ApiTokenService.setToken('token');
  jest.spyOn(BillReview, 'getMessageService').mockReturnValue({ getMessagesList: async () => page } as never);
  const list = new MessageCentre();
  list.start();
  await new Promise((have) => setTimeout(have));
  expect([list.rows.length, list.hasMore, list.failedPage]).toEqual(state);
});
