import { plain } from './cleanInput';

type Phone = string | null | undefined;

/** The call log writes a number its own way: with the country code, with blanks, with hyphens. */
export const isSameNumber = (one: Phone, other: Phone) =>
  !!nationalDigits(one) && nationalDigits(one) === nationalDigits(other);

/**
 * A text that is only a number: a short or local one; a mobile or a line of 11 digits in whatever groups; a service
 * (96…) behind its area code; one that stands in for a hidden number (95…, at most 15 digits); or one with its country
 * code, behind which an area code has no 0.
 */
const ALONE = /^(\d{3,9}|(1[3-9]|0[1-9])\d{9}|0\d{3}96\d{4}|95\d{9,13}|(\+|00)(?!860)\d{8,13})$/;
/** Among other words: a mobile, a line with its area code, or 400 and 800. */
const IN_TEXT = /(?:^|[^\d+]|\+?86)(0?1[3-9](?:-?\d){9}|0[1-9]\d{1,2}-?[2-9]\d{2,3}-?\d{4}|[48]00(?:-?\d){7})(?!\d)/;

/**
 * Shippers type these numbers, often with a name, an extension or a second number: the first is dialled. Nothing for
 * what is no whole number, nor for a text with "*", which hides digits or makes a service code.
 */
export function dialAddress(phone: Phone) {
  const text = plain(phone ?? '').replace(/[\s().—-]+/g, '-');
  if (text.includes('*')) return undefined;
  const digits = text.replaceAll('-', '');
  const number = ALONE.test(digits) ? digits : IN_TEXT.exec(text)?.[1]?.replaceAll('-', '');
  return number && `tel:${number}`;
}

/** After the country code an area code loses its leading zero, so none is compared. */
const nationalDigits = (phone: Phone) => (phone ?? '').replace(/\D/g, '').replace(/^(0*86(?=\d{9}))?0*/, '');
