import { BugsnagHelper } from 'orvik-app-basic-module';
import type { HubMessage } from '@/net/HubConnector';
import { stagger } from '@/shell/base/navigation';
import { session } from '@/shell/base/session';

export type PushHandler = (message: HubMessage) => void;

/** In ms. The platform sends a message while it is still making the change, and often several for one change. */
const BURST_TIME = 300;

const due = new Set<() => unknown>();
let burst: ReturnType<typeof setTimeout> | undefined;

/** Hands each message to the handler of its method. One that nobody knows is dropped. */
export const dispatcherOf = (handlers: Readonly<Record<string, PushHandler>>) => (message: HubMessage | null) => {
  // Messages that came together with a forced log-out are delivered after it.
  if (!session.isOpen || !message || !Object.hasOwn(handlers, message.method)) return;
  reported(() => handlers[message.method]?.(message));
};

/** The handler of a message that only says which data is out of date. A burst of messages runs each load once. */
export const reload =
  (...loads: (() => unknown)[]): PushHandler =>
  () => {
    for (const load of loads) due.add(load);
    burst ??= setTimeout(() => endBurst().forEach(reported), BURST_TIME);
  };

/** The handlers that wait for their turn, each with what ends its wait. */
const waiting = new Map<PushHandler, () => void>();

/**
 * `reload` for a message that goes to all drivers at once: their clients must not all send requests in the same second.
 */
export const staggeredReload = (...loads: (() => unknown)[]): PushHandler => {
  const handler = reload(...loads);
  return (message) => {
    if (waiting.has(handler)) return;
    const endWait = stagger(() => {
      waiting.delete(handler);
      handler(message);
    });
    waiting.set(handler, endWait);
  };
};

session.register({
  reset() {
    endBurst();
    for (const endWait of waiting.values()) endWait();
    waiting.clear();
  },
});

function endBurst() {
  const loads = [...due];
  due.clear();
  clearTimeout(burst);
  burst = undefined;
  return loads;
}

/** A fault in one step must not cost the others, nor the connection. */
function reported(step: () => unknown) {
  try {
    step();
  } catch (error) {
    BugsnagHelper.notify(error instanceof Error ? error : new Error('A hub message could not be handled'));
  }
}
