import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { session } from '@/shell/base/session';
import type { CertificationForm, FormInput, HeldRecord } from './CertificationForm';

export type InterruptedForm = Pick<
  CertificationForm<HeldRecord, FormInput>,
  'subject' | 'record' | 'hasEntries' | 'goOnWith'
>;

const shown = new Set<InterruptedForm>();
/** Those over which a token has run out, by their subject. Their driver goes on after his next login. */
const interrupted = new Map<string, InterruptedForm>();

session.register({
  reset() {
    for (const form of shown) if (form.hasEntries) interrupted.set(form.subject, form);
  },
  load() {
    if (interrupted.size > 0) Toast.info(t('labels.papersKept' /* 认证资料还在，到“我的”里重新打开即可继续 */));
  },
  leave: () => interrupted.clear(),
});

/** For a page that shows the form; what it gives runs when the page has gone. */
export function keepIfInterrupted(form: InterruptedForm) {
  interrupted.delete(form.subject);
  shown.add(form);
  return () => void shown.delete(form);
}

/** The interrupted form on the same papers, if there is one that still counts. */
export function resumed<Opened extends InterruptedForm>(form: Opened) {
  const former = interrupted.get(form.subject) as Opened | undefined;
  return former?.goOnWith(form.record) ? former : form;
}
