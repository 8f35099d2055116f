import { Failure, Toast } from 'orvik-app-basic-module';
import type { ScrambleOrder } from '@/model/api';
import { BillReview } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import { runnerOf } from '@/shell/base/runners';
import { paidGrabs } from '@/stores/grab/paidGrabs';
import { nowhere } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { Grab } from './Grab';
import { newToGrabOrders } from './takeOrder';

test.each(['none', 'appointment'] as const)(
  'goods that he takes for nothing (%s) do not pass for those of a payment in doubt',
  async (scrambleClass) => {
    jest.useFakeTimers();
    const scrambles = BillReview.getScrambleService();
    const order: ScrambleOrder = { id: scrambleClass, scrambleClass };
    const takeUnheard = async () => {
      Object.assign(order, { driverScrambleStatus: 'priced', driverTime: '2026-01-01 08:00:00' });
      throw new Failure('unanswered');
    };
    jest.spyOn(scrambles, 'getScrambleDetail').mockImplementation(async () => ({ ...order }));
    jest.spyOn(scrambles, 'driverSubmitScramble').mockImplementation(takeUnheard);
    jest.spyOn(scrambles, 'driverScramble').mockImplementation(takeUnheard);
    jest.spyOn(scrambles, 'driverSearchScramble').mockResolvedValue({ isSuccess: false });
    jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(nowhere);
    const read = jest.spyOn(Toast, 'success');

    paidGrabs.begin(order);
    const page = { isOpen: () => true, showModal() {}, close() {} };
    void runnerOf(order.id).run(() => newToGrabOrders(new Grab({ ...order }), page));
    await jest.advanceTimersByTimeAsync(11_000);
    AppEventEmitter.emit('return');
    await jest.advanceTimersByTimeAsync(11_000);
    expect(order.driverTime).toBeDefined();
    expect(read).not.toHaveBeenCalled();
    expect(paidGrabs.isInDoubt(order.id)).toBe(true);
  },
);
