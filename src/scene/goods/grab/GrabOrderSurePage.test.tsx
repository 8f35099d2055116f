import { act } from 'react';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { BottomButton } from '@/components/buttons/BottomButton';
import { Lockable } from '@/components/Lockable';
import type { DriverCar } from '@/model/api';
import { BillReview } from '@/net/services';
import { runnerOf } from '@/shell/base/runners';
import type { SceneProps } from '@/shell/base/scenes';
import { receiveGrabResult } from '@/stores/grab/pushedResult';
import { nowhere } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import GrabOrderSurePage from './GrabOrderSurePage';

function draw(props: SceneProps<'GrabOrderSurePage'>) {
  let drawn: ReactTestRenderer | undefined;
  act(() => {
    drawn = create(<GrabOrderSurePage {...props} />);
  });
  return {
    isLocked: () => drawn?.root.findByType(Lockable).props.isLocked,
    request: drawn?.root.findAllByType(BottomButton).at(-1)?.props.request,
  };
}

test.each([
  // Its success is told as an earlier one's, and that of a bid could be taken for the next.
  ['grab', false, 'none'],
  ['bid', true, 'biddingPrice'],
] as const)("a leader's %s for one driver locks the page for the next: %s", (_, isLocked, scrambleClass) => {
  const item = { id: scrambleClass, scrambleClass };
  const first = draw({ item, isTeamerScramble: true });
  act(() => void runnerOf(item.id).run(() => ({ requestPromise: () => new Promise(() => {}), dealResponse() {} })));
  expect([first.isLocked(), draw({ item, isTeamerScramble: true }).isLocked()]).toEqual([true, isLocked]);
});

test('a driver who is refused can correct the page at once, although his grab is asked after for some seconds', async () => {
  jest.useFakeTimers();
  const item = { id: 'order', scrambleClass: 'none' } as const;
  const scrambles = BillReview.getScrambleService();
  jest.spyOn(scrambles, 'getScrambleDetail').mockResolvedValue(item);
  jest.spyOn(scrambles, 'driverSubmitScramble').mockResolvedValue('guid');
  jest.spyOn(scrambles, 'driverSearchScramble').mockResolvedValue({ isSuccess: false });
  jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(nowhere);
  const carInfoOutput = { carId: 'car', carType: '厢式货车', carryCapacity: 30 } as DriverCar;
  const { isLocked, request } = draw({ item, defaultCars: { carInfoOutput } });
  await act(async () => {
    void runnerOf(item.id).run(request);
    await jest.advanceTimersByTimeAsync(1500);
  });
  expect(isLocked()).toBe(true);
  act(() => receiveGrabResult('抢单失败，剩余数量不足'));
  expect([isLocked(), runnerOf(item.id).isRunning]).toEqual([false, true]);
});
