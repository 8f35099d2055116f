import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { session } from '@/shell/base/session';
import type { PageFiles } from '@/shell/files/PageFiles';
import type { Unfinished } from '@/shell/files/Uploads';
import type { CertificationForm, FormInput, HeldRecord } from './CertificationForm';

export type InterruptedForm = Pick<
  CertificationForm<HeldRecord, FormInput>,
  'subject' | 'record' | 'hasEntries' | 'goOnWith'
>;

/** Each with the files of its page. */
const shown = new Map<InterruptedForm, PageFiles>();
/** The forms that the client has closed by itself, by their subject. The driver can go on with them later. */
const interrupted = new Map<string, { form: InterruptedForm; files: readonly Unfinished[] }>();

/** Before all pages are closed, whatever their driver is doing. */
export function keepOpenForms() {
  for (const [form, { unfinished: files }] of shown)
    if (form.hasEntries || files.length > 0) interrupted.set(form.subject, { form, files });
}

session.register({
  reset: keepOpenForms,
  load() {
    if (interrupted.size > 0) Toast.info(t('labels.papersKept' /* 认证资料还在，到“我的”里重新打开即可继续 */));
  },
  leave: () => interrupted.clear(),
});

/** For a page that shows the form; what it gives runs when the page has gone. */
export function keepIfInterrupted(form: InterruptedForm, pageFiles: PageFiles) {
  const former = interrupted.get(form.subject);
  interrupted.delete(form.subject);
  if (former?.form === form) for (const file of former.files) pageFiles.inherited.add(file);
  shown.set(form, pageFiles);
  return () => void shown.delete(form);
}

/** The interrupted form on the same papers, if there is one that still counts. */
export function resumed<Opened extends InterruptedForm>(form: Opened) {
  const former = interrupted.get(form.subject)?.form as Opened | undefined;
  return former?.goOnWith(form.record) ? former : form;
}
