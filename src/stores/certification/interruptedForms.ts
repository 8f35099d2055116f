import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { session } from '@/shell/base/session';
import type { PageFiles } from '@/shell/files/PageFiles';
import type { Unfinished } from '@/shell/files/Uploads';
import type { CertificationForm, FormInput, HeldRecord } from './CertificationForm';

export type InterruptedForm = Pick<
  CertificationForm<HeldRecord, FormInput>,
  'subject' | 'record' | 'hasEntries' | 'goOnWith'
>;

/** The forms on open pages, each with the files of its page. */
const shown = new Map<InterruptedForm, PageFiles>();
/** The forms that the client has closed by itself, by their subject. The driver can go on with them later. */
const interrupted = new Map<string, { form: InterruptedForm; files: readonly Unfinished[] }>();

/** Called before the client itself closes all pages. Says whether there was anything to keep. */
export function keepOpenForms() {
  const begun = [...shown].filter(([form, { unfinished }]) => form.hasEntries || unfinished.length > 0);
  for (const [form, { unfinished: files }] of begun) interrupted.set(form.subject, { form, files });
  return begun.length > 0;
}

/**
 * Returns to the main screen from a page that a link may have opened above a form. The form is kept, since the driver
 * has not left it himself.
 */
export function goHomeKeepingForms() {
  const areKept = keepOpenForms();
  Actions.popTo('MainScreen');
  if (areKept) sayKept();
}

const sayKept = () => Toast.info(t('labels.papersKept' /* 认证资料还在，到“我的”里重新打开即可继续 */));

session.register({
  reset: keepOpenForms,
  load() {
    if (interrupted.size > 0) sayKept();
  },
  leave: () => interrupted.clear(),
});

/** Called by a page that shows the form. The function that it gives is called when the page has closed. */
export function keepIfInterrupted(form: InterruptedForm, pageFiles: PageFiles) {
  const former = interrupted.get(form.subject);
  interrupted.delete(form.subject);
  if (former?.form === form) for (const file of former.files) pageFiles.inherited.add(file);
  shown.set(form, pageFiles);
  return () => void shown.delete(form);
}

/** Gives the interrupted form for the same papers, if the driver can go on with it. Otherwise gives the new form. */
export function resumed<Opened extends InterruptedForm>(form: Opened) {
  const former = interrupted.get(form.subject)?.form as Opened | undefined;
  return former?.goOnWith(form.record) ? former : form;
}
