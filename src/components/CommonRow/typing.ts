/** How a row takes what is typed into it, and what it refuses of that. */
import { t } from '@/i18n/I18nManager';
import {
  decimalTyping,
  isDecimal,
  phoneTyping,
  type Typing,
  typedDigits,
  typedExactly,
  typedName,
  typedNumber,
  typedPlate,
  typedText,
} from '@/utils/typedTexts';
import type { TextFields } from './TextRow';

type Row = TextFields & { unit?: string };

export function typingOf(row: Row): Typing {
  const { maxLength, keyboardType } = row;
  if (row.secureTextEntry || row.password) return { read: typedExactly, maxLength };
  if (row.isPhone) return phoneTyping;
  if (row.isInCapitals) return { read: typedPlate };
  if (keyboardType === 'decimal-pad') return decimalTyping(row.unit || '元');
  if (row.isNumber) return { read: keyboardType === 'numeric' ? typedDigits : typedNumber };
  return { read: row.isChineseInput ? typedName : typedText, maxLength };
}

/** What the driver reads when it cannot be told which number he means. */
export const faultOfNumber = (row: Row, text: string) =>
  typingOf(row).takesDecimals && !isDecimal(text)
    ? t('labels.unclearNumber' /* 请只填数字，如1250或12.5，不要加逗号 */)
    : undefined;

/** A number is not cut as a text is: that would be another one. */
export function faultOfLength(row: Row, text: string) {
  const typing = typingOf(row);
  const maxLength = typing.fullLength ?? row.maxLength;
  return !typing.maxLength && maxLength && text.length > maxLength
    ? t('labels.longestNumber' /* 最多{{maxLength}}位 */, { maxLength })
    : undefined;
}
