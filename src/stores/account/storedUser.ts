/** The stored user record. A browser's tabs share the storage, so the record says to which token it belongs. */
import { ApiTokenService } from 'orvik-app-basic-module';
import type { UserInfo } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';

const CACHE_TIME = 5 * 60_000;

type StoredRecord = UserInfo & { timestamp?: number; tokenMark?: number };

export const storedUser = {
  /** Gives nothing if no record is stored for the current token. */
  async read() {
    const token = ApiTokenService.getToken();
    const record = await readRecord();
    return record && isOf(token, record) ? { record, isFresh: isFresh(record) } : undefined;
  },

  save(record: Partial<UserInfo>) {
    const stored = { ...record, timestamp: Date.now(), tokenMark: markOf(ApiTokenService.getToken()) };
    void StorageUtil.saveObjectData(StorageKeys.USERINFO_KEY, stored);
  },

  async remove(token: string) {
    const record = await readRecord();
    if (!record || isOf(token, record)) await StorageUtil.clearData(StorageKeys.USERINFO_KEY);
  },
};

const readRecord = () => StorageUtil.getObjectData<StoredRecord>(StorageKeys.USERINFO_KEY).catch(() => '' as const);

/** Earlier versions wrote no mark. */
const isOf = (token: string, { tokenMark }: StoredRecord) => tokenMark === undefined || tokenMark === markOf(token);

/** A number that tells tokens apart, so that the token itself is not stored a second time. */
const markOf = (token: string) => [...token].reduce((mark, sign) => (mark * 131 + sign.charCodeAt(0)) % 2 ** 45, 0);

function isFresh({ timestamp = 0 }: StoredRecord) {
  const age = Date.now() - timestamp;
  // After the clock was set back a record may seem to come from the future.
  return age >= 0 && age <= CACHE_TIME;
}
