import { now } from 'orvik-app-basic-module/dates';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';

/**
 * How long an order is locked after a grab, in ms. While a grab has no answer, the platform may still get it until the
 * request times out, and decide after that.
 */
const pauses = { sent: 40_000, answered: 10_000 };

interface LastGrab {
  scrambleId?: string;
  timestamp?: number;
  state?: keyof typeof pauses;
}

/** Stores the driver's last grab, so that its order stays locked over a restart. */
export const noteGrab = (scrambleId: string, state: keyof typeof pauses) =>
  StorageUtil.saveObjectData(StorageKeys.DRIVER_SUBMIT_SCR, { scrambleId, timestamp: now().getTime(), state });

/** Whether the driver has grabbed the order a moment ago. The platform may not have decided yet. */
export async function isJustGrabbed(orderId: string) {
  const last = await StorageUtil.getObjectData<LastGrab>(StorageKeys.DRIVER_SUBMIT_SCR).catch(() => undefined);
  if (!last || last.scrambleId !== orderId || !last.timestamp) return false;
  // A clock that was set back must not lock the order for hours.
  return Math.abs(now().getTime() - last.timestamp) <= pauses[last.state ?? 'answered'];
}
