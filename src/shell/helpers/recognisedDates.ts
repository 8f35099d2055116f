import {
  addYears,
  DateFormat,
  endOfMonth,
  formatDate,
  isMonthOnly,
  LONG_TERM,
  LONG_TERM_WORDS,
  readDate,
  readEndDate,
} from 'orvik-app-basic-module/dates';

type DateText = string | null | undefined;

/** The dates of a vehicle licence that a recognised one may fill. */
export type DateBusinessType = '行驶证有效期至' | '行驶证年审期限开始' | '行驶证年审期限结束';

/** A day or a month, typed or recognised, with "-" and two-digit parts; the empty text for what is neither. */
export function dateIsValid(text: DateText) {
  const { regex, time } = getTimeInfo(dashed(text));
  return formatDate(time, regex) === time ? time : '';
}

/** The date of a text without its time of day, with two-digit parts, and the format in which it is written. */
function getTimeInfo(text: string) {
  const [date = '', ...rest] = text.split(' ');
  const parts = rest.length > 1 ? [] : date.split('-');
  const isMonthFirst = parts.length === 3 && parts[0]?.length !== 4;
  const dayFormat = isMonthFirst ? 'MM-DD-YYYY' : DateFormat.day;
  return {
    regex: parts.length === 2 ? DateFormat.month : dayFormat,
    time: parts.map((part) => (part.length === 1 ? `0${part}` : part)).join('-'),
  };
}

/** The end of a validity as a certificate prints it, which may be a word for "for ever". */
export function validityOf(text: DateText) {
  if (LONG_TERM_WORDS.includes(text ?? '')) return LONG_TERM;
  const date = dashed(text);
  return readDate(date) ? date : '';
}

/** A licence is stamped anew every year, so the later date counts: the recognised one or that in the field. */
export function getLaterDate<Held extends DateText>(recognised: DateText, held: Held, type: DateBusinessType) {
  const end = readEndDate(recognised);
  if (!end) return held;
  const yearBefore = addYears(end, -1);
  const start = isMonthOnly(recognised) ? endOfMonth(yearBefore) : yearBefore;
  const date = type === '行驶证年审期限开始' ? start : end;
  const heldDate = readDate(held);
  return formatDate(heldDate && heldDate > date ? heldDate : date);
}

/** The words are those of the certificate, whatever language the client speaks. */
const dashed = (text: DateText) =>
  (text ?? '')
    .replace('日', '')
    .replace(/[年月./]/g, '-')
    .replace(/-$/, '');
