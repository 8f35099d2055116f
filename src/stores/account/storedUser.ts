import { ApiTokenService } from 'orvik-app-basic-module';
import type { UserInfo } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';

const CACHE_TIME = 5 * 60_000;

type StoredRecord = UserInfo & { timestamp?: number; tokenMark?: number };

/** The user record that outlives the run. The tabs of a browser share it, so it says to which token it belongs. */
class StoredUser {
  /** Of the token with which it was last used: at a log-out the token goes first. */
  private ownMark: number | undefined;

  /** Nothing when there is none for the token of the moment. */
  async read() {
    this.ownMark = markOf(ApiTokenService.getToken());
    const record = await readRecord();
    return record && this.isOwn(record) ? { record, isFresh: isFresh(record) } : undefined;
  }

  save(record: Partial<UserInfo>) {
    this.ownMark = markOf(ApiTokenService.getToken());
    const stored = { ...record, timestamp: Date.now(), tokenMark: this.ownMark };
    void StorageUtil.saveObjectData(StorageKeys.USERINFO_KEY, stored);
  }

  async remove() {
    const record = await readRecord();
    if (!record || this.isOwn(record)) await StorageUtil.clearData(StorageKeys.USERINFO_KEY);
  }

  /** Earlier versions wrote no mark. */
  private isOwn({ tokenMark }: StoredRecord) {
    return tokenMark === undefined || tokenMark === this.ownMark;
  }
}

export const storedUser = new StoredUser();

const readRecord = () => StorageUtil.getObjectData<StoredRecord>(StorageKeys.USERINFO_KEY).catch(() => '' as const);

/** Tells tokens apart without being a second copy of one. */
const markOf = (token: string) => [...token].reduce((mark, sign) => (mark * 131 + sign.charCodeAt(0)) % 2 ** 45, 0);

function isFresh({ timestamp = 0 }: StoredRecord) {
  const age = Date.now() - timestamp;
  // After the clock was set back a record may seem to come from the future.
  return age >= 0 && age <= CACHE_TIME;
}
