/** How a row takes what is typed into it, and what it refuses of that. */
import { t } from '@/i18n/I18nManager';
import {
  cutTo,
  isDecimal,
  typedDecimal,
  typedDigits,
  typedExactly,
  typedMoney,
  typedName,
  typedNumber,
  typedPhone,
  typedPlate,
  typedText,
} from '@/utils/typedTexts';
import type { TextFields } from './TextRow';

export const PHONE_LENGTH = 11;

type Row = TextFields & { unit?: string };

/** What the platform holds may be longer than the row allows: then it loses only what the driver takes back. */
export function meantIn(row: Row, typed: string, before: string) {
  const readNumber = numberReaderOf(row);
  if (readNumber) return readNumber(typed);
  const read = isSecret(row) ? typedExactly : row.isChineseInput ? typedName : typedText;
  // A field setting without a limit says 0 or nothing.
  return cutTo(read(typed), row.maxLength ? Math.max(row.maxLength, before.length) : undefined);
}

/** What the driver reads when it cannot be told which number he means. */
export const faultOfNumber = (row: Row, text: string) =>
  isQuantity(row) && !isDecimal(text)
    ? t('labels.unclearNumber' /* 请只填数字，如1250或12.5，不要加逗号 */)
    : undefined;

/** A number is not cut as a text is: that would be another one. */
export function faultOfLength(row: Row, text: string) {
  const maxLength = row.isPhone ? PHONE_LENGTH : row.maxLength;
  return numberReaderOf(row) && maxLength && text.length > maxLength
    ? t('labels.longestNumber' /* 最多{{maxLength}}位 */, { maxLength })
    : undefined;
}

function numberReaderOf(row: Row) {
  if (isSecret(row)) return undefined;
  if (row.isPhone) return typedPhone;
  if (row.isInCapitals) return typedPlate;
  if (isQuantity(row)) return (text: string) => (row.unit ? typedDecimal(text, row.unit) : typedMoney(text));
  if (row.isNumber) return row.keyboardType === 'numeric' ? typedDigits : typedNumber;
  return undefined;
}

const isSecret = ({ secureTextEntry, password }: Row) => secureTextEntry || password;

const isQuantity = ({ keyboardType }: Row) => keyboardType === 'decimal-pad';
