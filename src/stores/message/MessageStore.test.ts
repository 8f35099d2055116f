import { session } from '@/shell/base/session';
import { message } from '../../../server/message/records';
import { MessageStore } from './MessageStore';

const entries = () => MessageStore.newsList.map(({ msgType, name }) => [msgType, name]);

test('notices stand before the latest messages, which replace the earlier ones; a log-out takes all', () => {
  const phone = '13800000001';
  MessageStore.setLatestMessages([message(1, phone)]);
  MessageStore.addNotice();
  MessageStore.setLatestMessages([message(2, phone), message(3, phone, { contentParams: '{broken' })]);
  expect(entries()).toEqual([
    ['notice', '平台'],
    ['msg', '山东鲁运物流有限公司'],
    ['msg', undefined],
  ]);
  session.end();
  expect([entries(), MessageStore.isShowBadge]).toEqual([[], false]);
});
