import { session } from './session';

interface Entry<Value> {
  value: Promise<Value>;
  session: number;
  /** Missing while the request runs. */
  answeredAt?: number;
}

/** Caches answers for a short while. It keeps no failure, and nothing from before a login or log-out. */
export class KeyedCache<Value> {
  private readonly entries = new Map<string, Entry<Value>>();

  /** In ms, from the moment of the answer. */
  constructor(private readonly lifetime: number) {}

  /** `key` holds all that the request depends on, as plain data. Callers with the same key share a running request. */
  get(key: unknown, request: () => Promise<Value>) {
    for (const [name, entry] of this.entries) if (this.isStale(entry)) this.entries.delete(name);
    const name = JSON.stringify(key);
    return (this.entries.get(name) ?? this.add(name, request())).value;
  }

  /** Also drops running requests: they were sent before the change because of which the caller clears the cache. */
  clear() {
    this.entries.clear();
  }

  private add(name: string, request: Promise<Value>) {
    const entry: Entry<Value> = { value: session.during(request), session: session.current };
    this.entries.set(name, entry);
    entry.value.then(
      () => {
        entry.answeredAt = Date.now();
      },
      () => this.entries.get(name) === entry && this.entries.delete(name),
    );
    return entry;
  }

  /**
   * Uses `Date.now()`, though the driver may set the clock: `performance.now()` stands still while the phone sleeps.
   */
  private isStale({ session: own, answeredAt }: Entry<Value>) {
    const isOld = answeredAt !== undefined && Math.abs(Date.now() - answeredAt) >= this.lifetime;
    return isOld || own !== session.current;
  }
}
