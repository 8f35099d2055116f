import { computed, untracked } from 'mobx';
import type { FormRowConfig } from './rows';

/** A row that is made anew whenever what `make` reads has changed: only the row is then drawn again, not its page. */
export function liveRow(make: () => FormRowConfig): FormRowConfig {
  const made = computed(make);
  const row = {};
  for (const key of Object.keys(untracked(make)) as (keyof FormRowConfig)[])
    Object.defineProperty(row, key, { enumerable: true, get: () => made.get()[key] });
  return row as FormRowConfig;
}
