import { t } from '@/i18n/I18nManager';
import type { Id } from '@/model/api';
import { sceneAndTab } from './navigation';
import { RequestRunner } from './RequestRunner';
import { session } from './session';

/**
 * Keeps an object of its own for each thing of the driver's, by its id or name. It outlasts the pages, so to go back and
 * come again sends nothing twice; and it ends with the session, so the next driver waits for nobody.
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

/** Sends what concerns one thing: an order by its id, or what the name says. */
export const runnerOf = perSession(() => new RequestRunner());

/** Finds out which page to open, once at a time from each place. Nothing opens when the driver has gone elsewhere. */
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
