export interface Condition {
  type: 'eq' | 'ne' | 'lt' | 'le' | 'gt' | 'ge';
  /** Of the card's source record. */
  field: string;
  value: unknown;
}

export interface Conditional {
  condition?: readonly Condition[];
  /** Without it the last condition decides. */
  conditionType?: 'and' | 'or';
}

/** The language's own order is meant: texts among themselves by their characters, all else as numbers. */
const comparisons: Record<Condition['type'], (field: number, value: number) => boolean> = {
  eq: (field, value) => field === value,
  ne: (field, value) => field !== value,
  lt: (field, value) => field < value,
  le: (field, value) => field <= value,
  gt: (field, value) => field > value,
  ge: (field, value) => field >= value,
};

/** Whether a row, or a value in one, is drawn for this record. */
export function isShown({ condition, conditionType }: Conditional, source: object = {}) {
  if (!condition?.length) return true;
  let last = true;
  const outcomes = condition.map(({ type, field, value }) => {
    last = comparisons[type]?.(Reflect.get(source, field), value as number) ?? last;
    return last;
  });
  if (conditionType === 'and') return outcomes.every(Boolean);
  return conditionType === 'or' ? outcomes.some(Boolean) : last;
}
