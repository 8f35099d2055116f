import { Toast } from 'orvik-app-basic-module';
import { BillReview } from '@/net/services';
import { Actions, navigation } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import { receiveGrabResult } from '@/stores/grab/pushedResult';
import { Grab } from './Grab';
import { GrabOutcome } from './GrabOutcome';

const poll = jest.spyOn(BillReview.getScrambleService(), 'driverSearchScramble');
const push = jest.spyOn(Actions, 'push');
const leave = jest.fn(() => true);

function start(isTeamerScramble: boolean) {
  const grab = new Grab({ id: 'order' }, { isTeamerScramble });
  const outcome = new GrabOutcome(grab, { randomGuid: 'guid', scrambleId: 'order' }, leave);
  const dealResponse = () => outcome.intervalDeal();
  void runnerOf('order').run(() => ({ loading: '抢单中', requestPromise: async () => {}, dealResponse }));
}

beforeEach(() => {
  jest.useFakeTimers().clearAllMocks();
  session.end();
  poll.mockResolvedValue({ isSuccess: false });
});

test.each(['抢单失败，其他司机已抢单成功', '未成功', '抢单不成功', '货源已关闭'])(
  '"%s" is a failure, after which the driver stays where he is',
  async (message) => {
    start(false);
    receiveGrabResult(message);
    expect([Toast.message?.text, Toast.loadings]).toEqual([`抢单失败${message}`, []]);
    await jest.runAllTimersAsync();
    expect(poll).toHaveBeenCalledTimes(9);
    expect(push).not.toHaveBeenCalled();
    expect(leave).not.toHaveBeenCalled();
  },
);

test('a leader is led back once, although a poll that was under way succeeds too', async () => {
  poll.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 700, { isSuccess: true })));
  start(true);
  await jest.advanceTimersByTimeAsync(1200);
  receiveGrabResult('抢单成功');
  expect(Toast.message?.text).toBe('转单成功');
  await jest.runAllTimersAsync();
  expect([poll, leave, push].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0]);
  expect(Toast.loadings).toEqual([]);
});

test.each([false, true])(
  'of a success that is pushed a minute after another he hears, too (by a leader: %s)',
  async (isLeader) => {
    const read = jest.spyOn(Toast, 'success').mockClear();
    start(isLeader);
    for (const pause of [1000, 60_000, 0]) {
      receiveGrabResult('抢单成功');
      await jest.advanceTimersByTimeAsync(pause);
    }
    expect(read).toHaveBeenCalledTimes(2);
  },
);

test('a late success leaves him with the other goods for which he bids by then', () => {
  const routes = ['order', 'other'].map((id) => ({ key: id, name: 'GrabOrderSurePage', params: { item: { id } } }));
  jest.spyOn(navigation, 'isReady').mockReturnValue(true);
  jest.spyOn(navigation, 'getRootState').mockReturnValue({ routes } as never);
  jest.spyOn(navigation, 'getCurrentRoute').mockReturnValue(routes[1]);
  const close = jest.spyOn(Actions, 'close').mockImplementation();
  start(false);
  receiveGrabResult('抢单成功');
  expect([Toast.message?.text, push.mock.calls]).toEqual(['您先前的抢单已成功，请在任务中查看', []]);
  expect(close.mock.calls).toEqual([['order']]);
});
