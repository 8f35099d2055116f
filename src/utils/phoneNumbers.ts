import { plain } from './typedTexts';

type Phone = string | null | undefined;

/** The call log writes a number its own way: with the country code, with blanks, with hyphens. */
export const isSameNumber = (one: Phone, other: Phone) =>
  !!nationalDigits(one) && nationalDigits(one) === nationalDigits(other);

/** A number of this country that lacks nothing, with or without its area code. */
const WHOLE = /^(\+?86|0086)?(1\d{10}|0\d{9,11}|[2-9]\d{6,9})$/;
const SHORT_OR_FOREIGN = /^(\d{1,8}|(\+|00)\d{1,15})$/;

/**
 * Shippers type these numbers, and "*" or "#" would make a service code of one. Of several it is the first, and none with
 * its extension. Nothing for what is no number, or may be more than one.
 */
export function dialAddress(phone: Phone) {
  const [first = ''] = plain(phone ?? '').split(/[/、,;转]|分机/);
  const groups = first.split(/[\s()-]+/);
  const last = groups.findIndex((group) => WHOLE.test(group));
  const keys = groups.slice(0, last < 0 ? undefined : last + 1).join('');
  return WHOLE.test(keys) || SHORT_OR_FOREIGN.test(keys) ? `tel:${keys}` : undefined;
}

/** After the country code an area code loses its leading zero, so none is compared. */
const nationalDigits = (phone: Phone) => (phone ?? '').replace(/\D/g, '').replace(/^(0*86(?=\d{9}))?0*/, '');
