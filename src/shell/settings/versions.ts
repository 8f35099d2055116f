import { action, observable } from 'mobx';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';
import { inBackground } from '@/shell/base/background';
import { appProfile } from '@/utils/appProfile';

const label = observable.box('');
let storedLabel: Promise<string> | undefined;

const setLabel = action((text: string) => label.set(text));

export const getVersionCode = () => appProfile.currentVersion;

/** The label of the installed hot update. It is read from storage at the first call; who shows it is redrawn then. */
export function getJsVersionCode() {
  if (!storedLabel) {
    storedLabel = StorageUtil.getStringData(StorageKeys.JsVersionKey);
    inBackground(storedLabel, (stored) => setLabel(label.get() || stored));
  }
  return label.get();
}

export function setJsVersionCode(text: string) {
  setLabel(text);
  void StorageUtil.saveStringData(StorageKeys.JsVersionKey, text);
}
