import { StorageKeys } from '../../model/StorageKeys';
import { StorageUtil } from '../../platform/StorageUtil';

const keys: Record<number, string> = {
  1: StorageKeys.PLATE_COLOR,
  2: StorageKeys.PLATE_TYPE,
  3: StorageKeys.CAR_LENGTH,
  4: StorageKeys.ABNORMAL_LABEL,
  5: StorageKeys.CAR_TYPE,
};

/** Hands over a dictionary that the phone has kept, or the empty text when it has none. */
export async function getNetCarData<Dictionary>(kind: number, callback: (dictionary: Dictionary | '') => void) {
  const key = keys[kind];
  if (key) await StorageUtil.getObjectData(key, callback);
}
