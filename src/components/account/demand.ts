import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';

const demandWith = (kind: 'fail' | 'plain') => (condition: unknown, message: TextKey) => {
  if (!condition) Toast[kind](t(message));
  return Boolean(condition);
};

/** One check of a form: says whether it holds, and tells the driver when it does not. */
export const demand = demandWith('fail');

/** The same, with a message that has no sign of failure. */
export const ask = demandWith('plain');
