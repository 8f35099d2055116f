import { DriverAuthStore } from '@/stores/certification/certification';
import { operatorWithId, PickerDataStore } from '@/stores/certification/PickerDataStore';
import { CarAuthStore, HandCarAuthStore } from '@/stores/certification/vehicles';

/** A driver, his vehicles and his trailers have one operator: the one chosen at the first of their certifications. */
export function boundOperator(isHead: boolean) {
  if (DriverAuthStore.isDoAuth) return { isBound: true, operator: operatorWithId(DriverAuthStore.record?.parentId) };
  const [other] = (isHead ? HandCarAuthStore : CarAuthStore).record ?? [];
  const operator = other?.parentId ? operatorWithId(other.parentId) : PickerDataStore.defaultOperatorItem;
  return { isBound: other !== undefined, operator };
}
