/** Missing or the empty text; 0 and false are values. */
export const isEmpty = (value: unknown): value is '' | null | undefined => (value ?? '') === '';

/** Whether a number of the platform's is this one. It may come as a text, and a missing one is not 0. */
export const numberIs = (value: unknown, number: number) => !isEmpty(value) && Number(value) === number;

/** A fact in one line of text; the empty text without a value. */
export const captioned = (caption: string, value: unknown) => (isEmpty(value) ? '' : `${caption}${value}`);

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const isNotEmpty = (value: unknown) => !isEmpty(value);

export const isHaveData = (rows: readonly { value?: unknown }[]) => rows.some(({ value }) => isNotEmpty(value));

/** Stands for a figure that is yet to come. A 0 would read as nothing earned. */
export const NOT_KNOWN = '--';

/** A random number with this many digits, the first of them not 0. It is not safe as a secret. */
export const getRandom = (digits: number) => String(Math.floor((1 + Math.random() * 9) * 10 ** (digits - 1)));

/** The pictures that none of the lists holds. */
export function filterImage(ids: readonly string[] | null | undefined, lists?: readonly (readonly string[])[] | null) {
  const held = new Set(lists?.flat());
  return (ids ?? []).filter((id) => !held.has(id));
}
