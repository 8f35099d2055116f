/** Numbers as they may be shown where somebody could look on. */

/** Hides the fourth to the seventh character. */
export const maskedPhone = (phone: string | null | undefined) =>
  phone ? `${phone.slice(0, 3)}****${phone.slice(7)}` : '';

/** Leaves the first and the last four characters. */
export const maskedIdNo = (idNo: string) =>
  idNo.replace(/^(.{4})(.+)(.{4})$/, (_, start, middle, end) => start + '*'.repeat(middle.length) + end);

/** Leaves the first and the last four digits. */
export const maskedCardNumber = (number: string | null | undefined) =>
  number ? number.slice(0, 4) + '*'.repeat(Math.max(number.length - 10, 0)) + number.slice(-4) : '';

/** Leaves the last four digits, also of a number that is written in groups. */
export const maskedToLastFour = (number: string) => number.replace(/\d(?=(\D*\d){4})/g, '*');
