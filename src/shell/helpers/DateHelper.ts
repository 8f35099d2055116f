import { addZero, DateFormat, type DateInput, formatDate, now, readDate } from 'orvik-app-basic-module/dates';
import { t } from '@/i18n/I18nManager';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const MONTH = 30 * DAY;

/** The units of "how long ago", the largest first, each with the age from which it is used. */
const ages = [
  { from: MONTH, unit: MONTH, text: 'commons.tim_124' /* 个月前 */ },
  { from: DAY, unit: DAY, text: 'commons.tim_122' /* 天前 */ },
  { from: HOUR, unit: HOUR, text: 'commons.tim_120' /* 小时前 */ },
  { from: 2 * MINUTE, unit: MINUTE, text: 'commons.tim_118' /* 分钟前 */ },
] as const;

/** Times as the driver reads them. One that is not set, or cannot be read, is shown as the empty text. */
export const DateHelper = {
  formatTimeDifference(time: DateInput) {
    const seconds = secondsBetween(time, now());
    if (seconds === undefined) return '';
    const age = ages.find(({ from }) => seconds >= from);
    return age ? Math.floor(seconds / age.unit) + t(age.text) : t('commons.tim_116' /* 刚刚 */);
  },

  /** What is left until a deadline; `totalSeconds` is negative once it has passed. */
  getAutoEndTimeArray(endTime: DateInput = '') {
    const totalSeconds = secondsBetween(formatDate(now(), DateFormat.second), endTime) ?? 0;
    const { days, hours, minutes } = unitsOf(Math.max(totalSeconds, 0));
    const timeArray = [
      { count: String(days), unit: ' 天 ' },
      { count: addZero(hours), unit: ' : ' },
      { count: addZero(minutes), unit: ' 截止 ' },
    ];
    return { totalSeconds, timeArray };
  },

  /** A position in a video. */
  formatSecondsToMinutesAndSeconds(position: number | null | undefined) {
    if (!position || position < 0) return '0';
    const { hours, minutes, seconds } = unitsOf(position);
    const start = position < HOUR ? minutes : `${hours}:${addZero(minutes)}`;
    return `${start}:${addZero(seconds)}`;
  },
};

function secondsBetween(start: DateInput, end: DateInput) {
  const [from, to] = [readDate(start), readDate(end)];
  return from && to && Math.floor((to.getTime() - from.getTime()) / 1000);
}

const unitsOf = (seconds: number) => ({
  days: Math.floor(seconds / DAY),
  hours: Math.floor((seconds % DAY) / HOUR),
  minutes: Math.floor((seconds % HOUR) / MINUTE),
  seconds: Math.floor(seconds % MINUTE),
});
