import { Hono } from 'hono';
import type { Driver } from '../account/records';
import { payBills } from '../bill/settling';
import type { Platform } from '../platform';
import type { PlatformState } from '../state';
import { payIn } from '../wallet/ledger';
import { endWithdrawals } from '../wallet/withdrawals';

/** Longer than a client waits. */
const TOO_LATE = 60_000;

/** Each returns how many records it has changed. */
const deeds = {
  payBills,
  recharge: (state, driver) => Number(payIn(state, driver, 'recharge', 100_000)),
  settle: (state, driver) => endWithdrawals(state, driver, '成功'),
  fail: (state, driver) => endWithdrawals(state, driver, '失败'),
  loseAnswer: (state) => {
    state.switches.add({ path: 'Wallet/Withdraw', wait: TOO_LATE, once: true });
    return 1;
  },
} satisfies Record<string, (state: PlatformState, driver: Driver) => number>;

/** What payers and banks do with a driver's money. */
export const moneyRoutes = (platform: Platform) =>
  new Hono().post('/', async (c) => {
    const { phone, deed } = await c.req.json<{ phone: string; deed: keyof typeof deeds }>();
    const driver = platform.state.driverWithPhone(phone);
    return c.json({ count: driver ? deeds[deed](platform.state, driver) : 0 });
  });
