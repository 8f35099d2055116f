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
