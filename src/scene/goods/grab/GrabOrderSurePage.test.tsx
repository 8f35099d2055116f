import { Failure } from 'orvik-app-basic-module';
import { act } from 'react';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { BottomButton } from '@/components/buttons/BottomButton';
import { Lockable } from '@/components/Lockable';
import { OrderPaymentOptions } from '@/components/waybill/OrderPaymentOptions';
import type { DriverCar } from '@/model/api';
import { BillReview } from '@/net/services';
import { PagePlaceContext } from '@/shell/base/PagePlace';
import { runnerOf } from '@/shell/base/runners';
import type { SceneProps } from '@/shell/base/scenes';
import { WeChatService } from '@/stores/account/WeChatService';
import { receiveGrabResult } from '@/stores/grab/pushedResult';
import { unknownPlace } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import GrabOrderSurePage from './GrabOrderSurePage';

const carInfoOutput = { carId: 'car', carType: '厢式货车', carryCapacity: 30 } as DriverCar;
const place = { isVisible: true, close() {}, allowBackSwipe() {} };

function draw(props: SceneProps<'GrabOrderSurePage'>) {
  let drawn: ReactTestRenderer | undefined;
  act(() => {
    drawn = create(
      <PagePlaceContext value={place}>
        <GrabOrderSurePage {...props} />
      </PagePlaceContext>,
    );
  });
  return {
    choosePayment: drawn?.root.findAllByType(OrderPaymentOptions)[0]?.props.callBack,
    cancel: () => drawn?.root.findAllByType(BottomButton)[0]?.props.onClick(),
    isLocked: () => drawn?.root.findByType(Lockable).props.isLocked,
    request: drawn?.root.findAllByType(BottomButton).at(-1)?.props.request,
  };
}

test.each([
  // The success of a grab is told as that of an earlier one. The success of a bid could pass for the next driver's.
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
  jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(unknownPlace);
  const { isLocked, request } = draw({ item, defaultCars: { carInfoOutput } });
  await act(async () => {
    void runnerOf(item.id).run(request);
    await jest.advanceTimersByTimeAsync(1500);
  });
  expect(isLocked()).toBe(true);
  act(() => receiveGrabResult('抢单失败，剩余数量不足'));
  expect([isLocked(), runnerOf(item.id).isRunning]).toEqual([false, true]);
});

test.each([
  ['WeChat opens, as he has pressed, when the goods have been looked at', true, 1],
  ['WeChat does not open for a driver whom a push has led on from the goods', false, 0],
])('%s', async (_, isVisible, times) => {
  jest.useFakeTimers();
  const item = { id: `paid ${times}`, scrambleClass: 'none', orderPaymentIsOpen: true } as const;
  jest.spyOn(BillReview.getScrambleService(), 'getScrambleDetail').mockResolvedValue(item);
  const open = jest.spyOn(WeChatService, 'openWechat').mockReset();
  const { choosePayment, request } = draw({ item, defaultCars: { carInfoOutput } });
  act(() => choosePayment({ optionsId: '1', optionsPrice: 5 }));
  await act(async () => {
    void runnerOf(item.id).run(request);
    place.isVisible = isVisible;
    await jest.advanceTimersByTimeAsync(100);
  });
  expect(open).toHaveBeenCalledTimes(times);
});

test.each([
  ['his position', 'none', [3000], 0],
  ['another position, since the first was too far off', 'none', [0, 3000], 1],
  ['the goods', 'appointment', [3000], 0],
] as const)(
  'who cancels while the client still looks for %s takes nothing',
  async (what, scrambleClass, waits, tries) => {
    jest.useFakeTimers();
    const item = { id: what, scrambleClass };
    const pauses: number[] = [...waits];
    const pause = () => new Promise((end) => setTimeout(end, pauses.shift()));
    const scrambles = BillReview.getScrambleService();
    jest.spyOn(scrambles, 'getScrambleDetail').mockImplementation(async () => {
      if (scrambleClass !== 'none') await pause();
      return item;
    });
    jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockImplementation(async () => {
      await pause();
      return unknownPlace;
    });
    const grab = jest.spyOn(scrambles, 'driverSubmitScramble').mockReset().mockRejectedValue(new Failure('tooFar'));
    const offer = jest.spyOn(scrambles, 'driverScramble').mockReset().mockResolvedValue(undefined);
    const { cancel, request } = draw({ item, defaultCars: { carInfoOutput } });
    await act(async () => {
      void runnerOf(item.id).run(request);
      await jest.advanceTimersByTimeAsync(1000);
      cancel();
      await jest.advanceTimersByTimeAsync(5000);
    });
    expect(grab.mock.calls.length + offer.mock.calls.length).toBe(tries);
  },
);
