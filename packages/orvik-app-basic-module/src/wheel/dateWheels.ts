import { addYears, addZero, type DateInput, daysInMonth, now, partsOf, readDate } from '../dates';
import { RowType } from '../RowType';
import { Toast } from '../Toast';
import { AppBasicModule } from '../texts';
import type { Wheels } from './WheelSheet';

/** Year, month, day, hour, minute and second, or the first of them. */
type Parts = readonly number[];

/** The chosen numbers, or a text where a `format` or the kind "date" asks for one; the empty text is no date. */
export type PickedTime = number[] | string;

export interface DateWheelOptions {
  /** "comTime" follows all the options. "date" is a plain day around today that follows only `futureTime`. */
  rowType?: string;
  /** Where the wheels start; now when there is no such date. */
  select?: DateInput;
  /** The title. */
  label?: string;
  /** The last column: "y", "m", "d", "h", "mi", or anything else for seconds. */
  timeType?: string;
  /** How many years after this one are offered; with 0, the 200 before it. */
  futureTime?: number;
  /** The earliest choice, and the first year. Without it no date is refused for being too early. */
  startTime?: Parts | null;
  /** The latest choice. */
  endTime?: Parts | null;
  /** How many years follow the first one. */
  length?: number | null;
  /** What the message calls the earliest choice. */
  startTimeTips?: string;
  /** What the message calls the latest choice. */
  endTimeTips?: string;
  /** Makes the result a text, by filling in YY (the whole year), MM, DD, HH, mm and SS. */
  format?: string;
}

const COLUMNS = [
  { unit: 'yearUnit', token: 'YY' },
  { unit: 'monthUnit', token: 'MM' },
  { unit: 'dayUnit', token: 'DD' },
  { unit: 'hoursUnit', token: 'HH' },
  { unit: 'minutesUnit', token: 'mm' },
  { unit: 'secondsUnit', token: 'SS' },
] as const;
const COLUMN_COUNTS: Record<string, number> = { y: 1, m: 2, d: 3, h: 4, mi: 5 };
const USUAL_FIRST_YEAR = 1998;

/** The wheels that the options ask for; nothing for a kind of row that holds no date. */
export function dateWheels(options: DateWheelOptions, onPick: (time: PickedTime) => void): Wheels | undefined {
  const plan = planOf(options);
  if (!plan) return undefined;
  const { title, start, firstYear, lastYear, fit } = plan;
  const firstOf = (column: number) => [firstYear, 1, 1][column] ?? 0;
  const partsAt = (positions: Parts) => positions.map((position, column) => firstOf(column) + position);
  const positionsOf = (parts: Parts) => parts.map((part, column) => part - firstOf(column));
  return {
    title,
    positions: positionsOf(start),
    columnsAt(positions) {
      const [year = firstYear, month = 1] = partsAt(positions);
      const counts = [lastYear - firstYear + 1, 12, daysInMonth(year, month), 24, 60, 60];
      return counts.slice(0, start.length).map((length, column) => ({
        label: unitOf(column),
        items: Array.from({ length }, (_, row) => labelOf(firstOf(column) + row, column)),
      }));
    },
    settle: (positions) => positionsOf(fit(partsAt(positions))),
    onConfirm: (positions) => onPick(resultOf(fit(partsAt(positions)), options)),
  };
}

/** What a picker reports for a validity without end: today in a hundred years. */
export const longTermTime = (options: DateWheelOptions) => resultOf(partsOf(addYears(now(), 100)).slice(0, 3), options);

function planOf(options: DateWheelOptions) {
  if (options.rowType === RowType.RowDate) return planOfPlainDay(options);
  return options.rowType === RowType.ComTimesPicker ? planOfBoundedTime(options) : undefined;
}

function planOfPlainDay({ futureTime }: DateWheelOptions) {
  const [year, month, day] = partsOf(now());
  return {
    title: AppBasicModule.appData.selectTimeTitle,
    start: [year, month, day],
    firstYear: futureTime ? year : year - 200,
    lastYear: year + (futureTime || 0),
    fit: onCalendar,
  };
}

function planOfBoundedTime(options: DateWheelOptions) {
  const { select, label, timeType = 'd', startTime, endTime, length = 100 } = options;
  const texts = AppBasicModule.appData;
  const count = COLUMN_COUNTS[timeType] ?? COLUMNS.length;
  const current = partsOf(readDate(select) ?? now());
  const start = current.slice(0, count);

  const fit = (chosen: Parts) => {
    const parts = onCalendar(chosen);
    const say = (message = '', name = texts.currentTime ?? '') => Toast.info(`${message}${name}！`);
    if (startTime && compare(parts, startTime) < 0) {
      say(texts.selectedTimeCannotLess, options.startTimeTips);
      return onCalendar(within(parts, startTime, Math.max));
    }
    if (endTime && compare(parts, endTime) > 0) {
      say(texts.selectedTimeCannotGreater, options.endTimeTips);
      return onCalendar(within(parts, endTime, Math.min));
    }
    return parts;
  };

  // The year column grows to hold the current value and the bounds, so that the wheels can stand on each of them.
  const startYear = startTime === undefined ? USUAL_FIRST_YEAR : startTime?.[0];
  const years = [...offeredYears(startYear, endTime?.[0], length), current[0]];
  const lastYear = Math.max(...years);
  const firstYear = Math.min(...years, ...(endTime?.slice(0, 1) ?? []));
  return { title: label ?? texts.selectTimeTitle, start, firstYear, lastYear, fit };
}

function offeredYears(startYear: number | undefined, endYear: number | undefined, length: number | null) {
  if (startYear) return [startYear, length ? startYear + length : (endYear ?? startYear + 50)];
  return endYear && length ? [endYear - length, endYear] : [1980, 2030];
}

/** Moves only the parts that lie beyond the bound: a part counts as long as all before it are the bound's. */
function within(parts: Parts, bound: Parts, nearer: (part: number, limit: number) => number) {
  let isAtBound = true;
  return parts.map((part, column) => {
    const limit = bound[column];
    if (!isAtBound || limit === undefined) return part;
    const held = nearer(part, limit);
    isAtBound = held === limit;
    return held;
  });
}

/** A day that the month does not have becomes its last day. */
function onCalendar(parts: Parts) {
  const [year = 0, month = 1] = parts;
  return parts.map((part, column) => (column === 2 ? Math.min(part, daysInMonth(year, month)) : part));
}

/** Below 0 when the parts lie before the bound, above 0 when after it, as far as both go. */
const compare = (parts: Parts, bound: Parts) =>
  parts.map((part, column) => part - (bound[column] ?? part)).find(Boolean) ?? 0;

function resultOf(parts: Parts, { rowType, format }: DateWheelOptions): PickedTime {
  if (rowType === RowType.RowDate) return parts.map(labelOf).join('-');
  if (!format) return [...parts];
  return COLUMNS.reduce((text, { token }, column) => {
    const part = parts[column];
    return part === undefined ? text : text.replace(token, addZero(part));
  }, format);
}

function unitOf(column: number) {
  const unit = COLUMNS[column]?.unit;
  return (unit && AppBasicModule.appData[unit]) ?? '';
}

const labelOf = (part: number, column: number) => `${part}${unitOf(column)}`;
