import Decimal from 'decimal.js';
import type { Num } from '../../../model/api';
import type { Maybe } from './texts';

/** What is missing or no number stays none, and is formatted as the empty text. */
const decimalOf = (value: Maybe<Num>) => new Decimal(Number.parseFloat(String(value)));

/** Exact: in floating point 1.15 × 1.1 lies just below 1.265 and would be rounded down. */
export const product = (first: Maybe<Num>, second: Maybe<Num>) => decimalOf(first).times(decimalOf(second)).toFixed();

export const quotient = (first: Maybe<Num>, second: Maybe<Num>) => decimalOf(first).div(decimalOf(second)).toFixed();
