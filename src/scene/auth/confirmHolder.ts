import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type { BasePage } from '@/shell/base/BasePage';

interface Asking {
  page: Pick<BasePage, 'showModal'>;
  form: { authData: { name: string; idNo: string }; maskOf(key: 'name' | 'idNo'): string | undefined };
  question: TextKey;
  cancelText: TextKey;
}

/**
 * Asks the driver to confirm his name and ID number, which he can't change afterwards. If a newer record changes them
 * while the dialog is open, he is asked again.
 */
export function confirmHolder(asking: Asking, next: () => void) {
  const { page, form, question, cancelText } = asking;
  const { name, idNo } = form.authData;
  page.showModal({
    content: t(question, { name: form.maskOf('name') ?? name, idNo: form.maskOf('idNo') ?? idNo }),
    cancelText: t(cancelText),
    onSubmit: () => (form.authData.name === name && form.authData.idNo === idNo ? next() : confirmHolder(asking, next)),
  });
}
