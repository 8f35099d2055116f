import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';

/** One check of a form: says whether it holds, and tells the driver when it does not. */
export function demand(condition: unknown, message: TextKey) {
  if (!condition) Toast.fail(t(message));
  return Boolean(condition);
}
