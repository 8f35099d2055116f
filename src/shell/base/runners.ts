import { RequestRunner } from './RequestRunner';
import { session } from './session';

const runners = new Map<string, RequestRunner>();

/**
 * Sends what concerns one thing of the driver's: an order by its id, or what the name says. It outlasts the pages, so
 * to go back and come again sends nothing twice; and it ends with the session, so the next driver waits for nobody.
 */
export function runnerOf(subject: string) {
  const runner = runners.get(subject) ?? new RequestRunner();
  runners.set(subject, runner);
  return runner;
}

session.register({ reset: () => runners.clear() });
