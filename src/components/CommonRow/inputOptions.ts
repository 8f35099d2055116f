/** How a row takes what is typed into it, and what it refuses of that. */
import { t } from '@/i18n/I18nManager';
import {
  cleanDigits,
  cleanName,
  cleanPaperNumber,
  cleanPlate,
  cleanText,
  decimalInputOptions,
  type InputOptions,
  isDecimal,
  phoneInputOptions,
  withoutComposingBlanks,
} from '@/utils/cleanInput';
import type { TextFields } from './TextRow';

type Row = TextFields & { unit?: string };

export function inputOptionsOf(row: Row): InputOptions {
  const { maxLength, keyboardType } = row;
  if (row.secureTextEntry || row.password) return { read: withoutComposingBlanks, maxLength };
  if (row.isPhone) return phoneInputOptions;
  if (row.isInCapitals) return { read: cleanPlate };
  if (keyboardType === 'decimal-pad') return decimalInputOptions(row.unit || '元');
  if (row.isNumber) return { read: keyboardType === 'numeric' ? cleanDigits : cleanPaperNumber };
  return { read: row.isChineseInput ? cleanName : cleanText, maxLength };
}

/** The message for a text that is no number, or could mean several. */
export const faultOfNumber = (row: Row, text: string) =>
  inputOptionsOf(row).takesDecimals && !isDecimal(text)
    ? t('labels.unclearNumber' /* 请只填数字，如1250或12.5，不要加逗号 */)
    : undefined;

/** The message for a number that is too long. It is not cut like a text, as it would become another number. */
export function faultOfLength(row: Row, text: string) {
  const options = inputOptionsOf(row);
  const maxLength = options.fullLength ?? row.maxLength;
  return !options.maxLength && maxLength && text.length > maxLength
    ? t('labels.longestNumber' /* 最多{{maxLength}}位 */, { maxLength })
    : undefined;
}
