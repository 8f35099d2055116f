/** A decimal number as text: sign, digits before the point, digits after it. */
function partsOf(value: unknown) {
  const match = /^([-+]?)(\d+)(\.?)(\d*)(?:e([-+]?\d{1,3}))?$/i.exec(String(value ?? '').trim());
  if (!match) return undefined;
  const [, sign = '', whole = '', , fraction = '', exponent] = match;
  const shift = Number(exponent ?? 0);
  const digits = shift < 0 ? '0'.repeat(-shift) + whole + fraction : whole + fraction + '0'.repeat(shift);
  const point = shift < 0 ? whole.length : whole.length + shift;
  return {
    sign: sign === '-' ? '-' : '',
    whole: digits.slice(0, point).replace(/^0+(?=\d)/, ''),
    fraction: exponent ? digits.slice(point).replace(/0+$/, '') : digits.slice(point),
  };
}

/**
 * Rounds half up on the digits that a person sees, so 1.005 gives 1.01. A number with no more digits than asked
 * for stays as it is, unless it is to be padded. What is no number gives the empty text.
 */
export function roundDecimal(value: unknown, places = 0, pad = false) {
  const number = partsOf(value);
  if (!number) return '';
  const { sign, whole, fraction } = number;
  if (fraction.length <= places) {
    const shown = pad ? fraction.padEnd(places, '0') : fraction;
    return `${sign}${whole}${shown && `.${shown}`}`;
  }
  const up = Number(fraction[places]) >= 5 ? 1n : 0n;
  const digits = (BigInt(whole + fraction.slice(0, places)) + up).toString().padStart(places + 1, '0');
  const point = digits.length - places;
  const rounded = places ? `${digits.slice(0, point)}.${digits.slice(point)}` : digits;
  return /[1-9]/.test(rounded) ? sign + rounded : rounded;
}

/** Exact: in floating point 1.15 × 1.1 lies just below 1.265 and would be rounded down. */
export function product(first: unknown, second: unknown) {
  const [one, other] = [first, second].map(scaledOf);
  return one && other ? textOf(one.units * other.units, one.places + other.places) : '';
}

export const sum = (first: unknown, second: unknown) => added(first, second, 1n);

export const difference = (first: unknown, second: unknown) => added(first, second, -1n);

function added(first: unknown, second: unknown, sign: bigint) {
  const [one, other] = [first, second].map(scaledOf);
  if (!one || !other) return '';
  return textOf(one.units * tenTo(other.places) + sign * other.units * tenTo(one.places), one.places + other.places);
}

/** More than anything is rounded to. What lies beyond is cut off, so that nothing is rounded twice. */
const QUOTIENT_PLACES = 20;

export function quotient(dividend: unknown, divisor: unknown) {
  const [one, other] = [dividend, divisor].map(scaledOf);
  if (!one || !other?.units) return '';
  const units = (one.units * tenTo(other.places + QUOTIENT_PLACES)) / (other.units * tenTo(one.places));
  return textOf(units, QUOTIENT_PLACES);
}

/** A number as so many units of its last place. What is missing or no number stays none, and gives the empty text. */
function scaledOf(value: unknown) {
  const number = partsOf(Number.parseFloat(String(value)));
  return number && { units: BigInt(number.sign + number.whole + number.fraction), places: number.fraction.length };
}

const tenTo = (power: number) => BigInt(`1${'0'.repeat(power)}`);

const textOf = (units: bigint, places: number) => roundDecimal(`${units}e-${places}`, places);
