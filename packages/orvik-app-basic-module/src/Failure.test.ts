import { BugsnagHelper } from './BugsnagHelper';
import { Failure } from './Failure';
import { Toast } from './Toast';

test.each([
  ['its own words', new Failure('refused', '余额不足'), ['余额不足']],
  ['those of whoever tells it', new Failure('refused'), ['提现失败']],
  ['none when nobody waits for it', new Failure('dropped'), []],
])('a failure is told and reported once, in %s', (_whose, failure, told) => {
  const reported = jest.spyOn(BugsnagHelper, 'notify').mockClear();
  Toast.hideAll();
  failure.cause = new Error('Withdraw 500');
  for (const ended of [Failure.tell, Failure.tell]) ended(failure);
  failure.tell('提现失败').tell('呀，出了一点小状况!');
  expect([Toast.messages.map(({ text }) => text), failure.told]).toEqual([told, told[0] ?? '']);
  expect(reported.mock.calls).toEqual([[new Error('Withdraw 500')]]);
});
