import { RequestRunner } from '@/shell/base/RequestRunner';
import { session } from '@/shell/base/session';

const runners = new Map<string, RequestRunner>();

/** Sends what takes an order or a waybill. It outlasts the pages: to go back and come again sends nothing twice. */
export function runnerOf(orderId: string) {
  const runner = runners.get(orderId) ?? new RequestRunner();
  runners.set(orderId, runner);
  return runner;
}

session.register({ reset: () => runners.clear() });
