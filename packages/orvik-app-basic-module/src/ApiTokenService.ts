/** Where the token outlives the run. */
export interface TokenStorage {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}

const TOKEN_KEY = 'Admin-Token';

/**
 * The bearer token: read from memory at once, kept in storage for the next run. The tabs of a browser share that
 * storage, so what it holds may be another driver's.
 */
class TokenService {
  private value = '';
  /** Grows with each change, so that a read which began before it is told apart. */
  private changes = 0;
  private storage: TokenStorage | undefined;
  private lastAccess: Promise<unknown> = Promise.resolve();

  /** The host says where tokens are kept. */
  connect(storage: TokenStorage) {
    this.storage = storage;
  }

  getToken() {
    return this.value;
  }

  setToken(token?: string | null) {
    this.changes++;
    const value = token || '';
    this.value = value;
    this.exclusively((storage) => storage.setItem(TOKEN_KEY, value)).catch(() => {});
  }

  /** Takes a token for this run only: the next one finds neither it nor the one before. */
  holdToken(token: string) {
    this.changes++;
    this.removeStored(this.value).catch(() => {});
    this.value = token;
  }

  /** Reads the stored token into memory. A failed read changes nothing, and is over all the same. */
  async syncToken() {
    const before = this.changes;
    const stored = await this.exclusively((storage) => storage.getItem(TOKEN_KEY)).catch(() => undefined);
    if (stored !== undefined && before === this.changes) this.value = stored || '';
  }

  removeToken() {
    this.changes++;
    const removal = this.removeStored(this.value);
    this.value = '';
    return removal;
  }

  /** Removes the stored token if it is this driver's, or cannot be read: a log-out must not leave his behind. */
  private removeStored(own: string) {
    return this.exclusively(async (storage) => {
      const stored = await storage.getItem(TOKEN_KEY).catch(() => own);
      if (stored === own) await storage.removeItem(TOKEN_KEY);
    });
  }

  /** Nothing may come between the look at the stored token and its removal. */
  private exclusively<Result>(access: (storage: TokenStorage) => Promise<Result>) {
    const end = this.lastAccess.then(() => this.storage && access(this.storage));
    this.lastAccess = end.catch(() => {});
    return end;
  }
}

export const ApiTokenService = new TokenService();
