/**
 * Reads, writes and moves dates, all in Beijing's time: the platform's texts mean it, whichever time zone the phone is
 * set to, and so do today and the last day of a paper. `partsOf` and `dateOf` are the only way to a date's parts; those
 * of a `Date` itself are the phone's. No text is ever handed to the engine's lenient reader, so a date means the same
 * on every phone, and it is written with "-" on all of them.
 */

export const DateFormat = {
  year: 'YYYY',
  month: 'YYYY-MM',
  day: 'YYYY-MM-DD',
  hour: 'YYYY-MM-DD HH',
  minute: 'YYYY-MM-DD HH:mm',
  second: 'YYYY-MM-DD HH:mm:ss',
} as const;

/** Months count from 1, as people count them. */
export type DateParts = [year: number, month: number, day: number, hour: number, minute: number, second: number];

/** A date, milliseconds since the epoch, a text, or the first of its parts, as numbers or as texts. */
export type DateInput = Date | number | string | readonly (number | string)[] | null | undefined;

/** What the platform sends for a time that is not set. */
export const NOT_SET = '0001-01-01 00:00:00';

/** Stands for a validity without end. */
export const LONG_TERM = '2099-12-31';

const LONG_TERM_YEAR = 2099;
/** What certificates print in place of an end date. */
export const LONG_TERM_WORDS: readonly string[] = ['长期', '永久'];

let fixedTime: number | undefined;

export const now = () => new Date(fixedTime ?? Date.now());

export const today = () => startOfDay(now());

/** For tests: stops the clock at a time; without one it runs again. */
export function setClock(time?: DateInput) {
  fixedTime = readDate(time)?.getTime();
}

/**
 * Nothing for what is not set, and for what is no date of the calendar, such as 30 February. A text may have "-",
 * "/", "." or the Chinese words between its parts; missing parts are the first of their kind.
 */
export function readDate(input: DateInput): Date | undefined {
  if (input instanceof Date || typeof input === 'number') return validOrNothing(new Date(input));
  if (typeof input === 'string' && WITH_ZONE.test(input)) return validOrNothing(new Date(input.replace(' ', 'T')));
  const parts = numbersIn(input);
  if (!parts) return undefined;
  const date = dateOf(parts);
  const isOnCalendar = partsOf(date).every((part, index) => part === (parts[index] ?? part));
  return isOnCalendar ? validOrNothing(date) : undefined;
}

/** For the end of a validity: a month without a day lasts until its last day. */
export function readEndDate(input: DateInput) {
  const date = readDate(input);
  return date && isMonthOnly(input) ? endOfMonth(date) : date;
}

export const isMonthOnly = (input: DateInput) => numbersIn(input)?.length === 2;

/** Empty, or the platform's way to say so; a text that cannot be read is set all the same. */
export const isNotSet = (input: DateInput) =>
  !input || (typeof input === 'string' ? /^\s*(0001\D|$)/.test(input) : Array.isArray(input) && !(input[0] > 1));

/** Long terms come in several forms, from the year 2099 to a hundred years from the day they were chosen. */
export const isLongTerm = (input: DateInput) => Number(formatDate(input, DateFormat.year)) >= LONG_TERM_YEAR;

/** Fills in YYYY, MM, DD, HH, mm and ss, and M and D without a leading zero. No date gives the empty text. */
export function formatDate(input: DateInput, format: string = DateFormat.day) {
  const date = readDate(input);
  if (!date) return '';
  const [YYYY, M, D, hour, minute, second] = partsOf(date);
  const tokens: Record<string, string | number> = {
    YYYY,
    M,
    D,
    MM: addZero(M),
    DD: addZero(D),
    HH: addZero(hour),
    mm: addZero(minute),
    ss: addZero(second),
  };
  return format.replace(/YYYY|MM?|DD?|HH|mm|ss/g, (token) => String(tokens[token]));
}

export const addZero = (number: number) => String(number).padStart(2, '0');

export function partsOf(date: Date): DateParts {
  const there = new Date(date.getTime() + AHEAD_OF_UTC);
  return [
    there.getUTCFullYear(),
    there.getUTCMonth() + 1,
    there.getUTCDate(),
    there.getUTCHours(),
    there.getUTCMinutes(),
    there.getUTCSeconds(),
  ];
}

/** A day that the month does not have becomes its last day. */
export function dateOf([year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0]: readonly number[]) {
  const time = Date.UTC(year, month - 1, Math.min(day, daysInMonth(year, month)), hour, minute, second);
  return new Date(time - AHEAD_OF_UTC);
}

export const daysInMonth = (year: number, month: number) => new Date(year, month, 0).getDate();

const startOfDay = (date: Date) => dateOf(partsOf(date).slice(0, 3));

/** The start of the month's last day. */
export function endOfMonth(date: Date) {
  const [year, month] = partsOf(date);
  return dateOf([year, month, daysInMonth(year, month)]);
}

export const addDays = (date: Date, days: number) => new Date(date.getTime() + days * DAY);

/** Never runs over into the month after: a month from 31 January is the end of February. */
export function addMonths(date: Date, months: number) {
  const [year, month, ...rest] = partsOf(date);
  return dateOf([year, month + months, ...rest]);
}

export const addYears = (date: Date, years: number) => addMonths(date, years * 12);

const AHEAD_OF_UTC = 8 * 3_600_000;
const DAY = 24 * 3_600_000;

const WITH_ZONE = /^\d{4}-\d\d-\d\d[T ]\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:\d\d)$/;
const TIME = String.raw`(?:[T\s]+(\d\d?)(?::(\d\d?)(?::(\d\d?)(?:\.\d+)?)?)?)?`;
const YEAR_FIRST = new RegExp(String.raw`^(\d{4})(?:[-/.,年]-?(\d\d?)(?:[-/.,月]-?(\d\d?)日?${TIME})?)?[-/.年月]?$`);
const DIGITS_ONLY = /^(\d{4})(\d\d)(\d\d)$/;
const MONTH_FIRST = /^(\d\d?)[-/.](\d\d?)[-/.](\d{4})$/;

/** The parts that were given, the year first. */
function numbersIn(input: DateInput): number[] | undefined {
  if (Array.isArray(input)) return input.length ? input.slice(0, 6).map(Number) : undefined;
  if (typeof input !== 'string') return undefined;
  const trimmed = input.trim();
  const text = LONG_TERM_WORDS.includes(trimmed) ? LONG_TERM : trimmed.replace(MONTH_FIRST, '$3-$1-$2');
  const match = YEAR_FIRST.exec(text) ?? DIGITS_ONLY.exec(text);
  return match?.slice(1).filter(Boolean).map(Number);
}

const validOrNothing = (date: Date) => (partsOf(date)[0] > 1 ? date : undefined);
