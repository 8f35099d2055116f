import { computed, untracked } from 'mobx';
import type { FormRowConfig } from './rows';

type Field = readonly [key: string, read: () => unknown];

/** A row whose fields are looked up when they are read: who draws one follows what it stands for. */
export const rowOfFields = (fields: readonly Field[]) =>
  Object.defineProperties(
    {},
    Object.fromEntries(fields.map(([key, get]) => [key, { enumerable: true, get }])),
  ) as FormRowConfig;

/** A row that is made anew whenever what `make` reads has changed: only the row is then drawn again, not its page. */
export function liveRow(make: () => FormRowConfig) {
  const made = computed(make);
  const keys = Object.keys(untracked(make)) as (keyof FormRowConfig)[];
  return rowOfFields(keys.map((key) => [key, () => made.get()[key]]));
}
