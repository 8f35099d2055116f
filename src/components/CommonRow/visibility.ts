export interface Condition {
  source?: unknown;
  operate: string;
  value?: unknown;
}

export interface VisibilityFields {
  /** If a row has this key, even with the value `undefined`, then `compIsVisible` is ignored. */
  hideRow?: unknown;
  compIsVisible?: {
    /** "any": one condition that holds is enough. Otherwise all must hold. */
    operator?: string;
    conditions?: readonly Condition[];
  };
}

type Test = (source: unknown, value: unknown) => boolean;

const contains: Test = (whole, part) =>
  Array.isArray(whole) ? whole.includes(part) : typeof whole === 'string' && whole.includes(String(part));

/** Texts are ordered like numbers are, which serves dates. */
const isLess: Test = (one, other) => (one as number) < (other as number);
const isAtMost: Test = (one, other) => (one as number) <= (other as number);

const TESTS: Partial<Record<string, Test>> = {
  eq: (source, value) => source === value,
  neq: (source, value) => source !== value,
  gt: (source, value) => isLess(value, source),
  lt: isLess,
  gte: (source, value) => isAtMost(value, source),
  lte: isAtMost,
  in: (source, value) => contains(value, source),
  nin: (source, value) => !contains(value, source),
  includes: contains,
  nEm: (source) => Boolean(source),
  neEm: (source) => !source,
};

const holds = ({ source, operate, value }: Condition) => TESTS[operate]?.(source, value) === true;

/** Whether a row is drawn and checked. */
export function isPassShowRules(row: VisibilityFields) {
  if ('hideRow' in row) return !row.hideRow;
  const { operator, conditions = [] } = row.compIsVisible ?? {};
  return operator === 'any' ? conditions.some(holds) : conditions.every(holds);
}
