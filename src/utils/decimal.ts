import Big from 'big.js';

/**
 * Rounds half up on the digits that a person sees, so 1.005 gives 1.01. A number with no more digits than asked
 * for stays as it is, unless it is to be padded. What is no number gives the empty text.
 */
export function roundDecimal(value: unknown, places = 0, pad = false) {
  const text = String(value ?? '')
    .trim()
    .replace(/^\+/, '');
  return orEmpty(() => {
    // The text itself is used, since a `Big` drops the zeros at its end. Only one like 1.5e-7 is written out first.
    const digits = /e/i.test(text) ? new Big(Number(text)).toFixed() : text;
    const [, fraction = ''] = digits.split('.');
    return new Big(digits).round(places).toFixed(pad ? places : Math.min(fraction.length, places));
  });
}

/** Exact: in floating point 1.15 × 1.1 lies just below 1.265 and would be rounded down. */
export const product = reckoned((one, other) => one.times(other));

export const sum = reckoned((one, other) => one.plus(other));

export const difference = reckoned((one, other) => one.minus(other));

/** To 20 places, more than anything is rounded to. */
export const quotient = reckoned((one, other) => one.div(other));

function reckoned(reckon: (one: Big, other: Big) => Big) {
  const numberOf = (value: unknown) => new Big(Number.parseFloat(String(value)));
  return (first: unknown, second: unknown) => orEmpty(() => reckon(numberOf(first), numberOf(second)).toFixed());
}

/** What is missing or no number gives the empty text, and so does a division by 0. */
function orEmpty(reckon: () => string) {
  try {
    return reckon();
  } catch {
    return '';
  }
}
