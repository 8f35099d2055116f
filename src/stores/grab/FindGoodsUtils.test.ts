import type { ScrambleOrder } from '@/model/api';
import { FindGoodsUtils } from './FindGoodsUtils';

const bidding = { scrambleClass: 'biddingPrice', scrambleType: 'none', driverScrambleStatus: 'none' } as const;
const priced = { ...bidding, driverScrambleStatus: 'priced' } as const;

test.each<[Partial<ScrambleOrder>, string | false]>([
  [{ scrambleClass: 'none' }, '抢单'],
  [{ scrambleClass: 'none', isOnlyShowOrder: true }, false],
  [{ scrambleClass: 'telReserve', driverScrambleStatus: 'winning' }, '电议'],
  [{ scrambleClass: 'appointment', driverScrambleStatus: 'closed' }, '预约'],
  [{ scrambleClass: 'appointment' }, false],
  [bidding, '竞价'],
  [{ ...bidding, driverScrambleStatus: 'winning' }, false],
  [{ ...priced, driverQty: 30 }, '再次竞价'],
  [{ ...priced, driverQty: '0' }, '竞价'],
  [{ ...priced, driverQty: 30, scrambleType: 'noScramble' }, '抢单'],
])('the button of %j is %p', (fields, text) => {
  const order = { id: 'order', ...fields };
  expect(FindGoodsUtils.isShowAppointment(order) && FindGoodsUtils.getButtonText(order)).toBe(text);
});
