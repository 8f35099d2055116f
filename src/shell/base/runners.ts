import { t } from '@/i18n/I18nManager';
import type { Id } from '@/model/api';
import { sceneAndTab } from './navigation';
import { RequestRunner } from './RequestRunner';
import { session } from './session';

/**
 * Keeps one object for each order, waybill and so on, by its id or name. It outlives the page, so a driver who leaves
 * and comes back sends nothing twice. It ends with the session, so the next driver need not wait for it.
 */
export function perSession<One, Subject = Id>(make: (subject: Subject) => One) {
  const all = new Map<Subject, One>();
  session.register({ reset: () => all.clear() });
  return (subject: Subject) => {
    const one = all.get(subject) ?? make(subject);
    all.set(subject, one);
    return one;
  };
}

/** The runner for one thing, such as an order by its id. */
export const runnerOf = perSession(() => new RequestRunner());

/**
 * Runs a request that finds out which page to open, and opens that. Further presses are ignored until then, and nothing
 * opens when the driver has gone to another page.
 */
export async function findAndOpen<Result>(
  subject: string,
  find: () => Promise<Result>,
  open: (found: Result) => unknown,
) {
  const start = sceneAndTab();
  await runnerOf(`${subject} ${start}`).run(() => ({
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: find,
    dealResponse: open,
    isWanted: () => sceneAndTab() === start,
  }));
}
