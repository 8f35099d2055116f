import { roundDecimal } from './decimal';
import { isEmpty } from './values';

/** Tonnes as whole kilograms, metres as whole millimetres. The point is moved in the text: 32.3 × 1000 is not 32300. */
export function unitChange(value: number | string | null | undefined) {
  if (isEmpty(value) || value === 0) return '';
  return roundDecimal(`${Number(value)}e3`) || 'NaN';
}
