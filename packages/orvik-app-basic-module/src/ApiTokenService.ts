/** Where the token outlives the run. */
export interface TokenStorage {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}

const TOKEN_KEY = 'Admin-Token';

/** The bearer token: read from memory at once, kept in storage for the next run. */
class TokenService {
  private value = '';
  /** Grows with each change, so that a read which began before it is told apart. */
  private changes = 0;
  private storage: TokenStorage | undefined;
  private onRemoved: (() => void) | undefined;

  /** The host says where tokens are kept and hears when one is removed. */
  connect(storage: TokenStorage, onRemoved?: () => void) {
    this.storage = storage;
    this.onRemoved = onRemoved;
  }

  getTokenKey() {
    return TOKEN_KEY;
  }

  getToken() {
    return this.value;
  }

  setToken(token?: string | null) {
    this.changes++;
    this.value = token || '';
    this.storage?.setItem(TOKEN_KEY, this.value).catch(() => {});
  }

  /** Takes a token for this run only: the next one finds none. */
  holdToken(token: string) {
    this.changes++;
    this.value = token;
    this.storage?.removeItem(TOKEN_KEY).catch(() => {});
  }

  /** Reads the stored token into memory. A failed read changes nothing and calls nobody, and is over all the same. */
  async syncToken(callback?: (stored: string | null) => void) {
    const before = this.changes;
    const read = await this.storage?.getItem(TOKEN_KEY).then(
      (stored) => ({ stored }),
      () => undefined,
    );
    if (!read) return;
    const isCurrent = before === this.changes;
    if (isCurrent) this.value = read.stored || '';
    callback?.(isCurrent ? read.stored : this.value || null);
  }

  removeToken() {
    this.changes++;
    this.value = '';
    this.onRemoved?.();
    return this.storage?.removeItem(TOKEN_KEY) ?? Promise.resolve();
  }
}

export const ApiTokenService = new TokenService();
