import { session } from './session';

interface Entry<Value> {
  value: Promise<Value>;
  session: number;
  /** Missing while the request runs. */
  answeredAt?: number;
}

/** Remembers answers for a short while by what was asked: no failure, and nothing of another driver. */
export class KeyedCache<Value> {
  private readonly entries = new Map<string, Entry<Value>>();

  /** In ms from the answer. */
  constructor(private readonly lifetime: number) {}

  /** The key holds all that the request is made of, as plain data. A request that is running is joined. */
  get(key: unknown, request: () => Promise<Value>) {
    for (const [name, entry] of this.entries) if (this.isStale(entry)) this.entries.delete(name);
    const name = JSON.stringify(key);
    return (this.entries.get(name) ?? this.add(name, request())).value;
  }

  /** Also what is on its way: it was asked for before the change that makes the caller forget. */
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

  /** By the phone's clock, though it may be set back: that of `performance` stands still while the phone sleeps. */
  private isStale({ session: own, answeredAt }: Entry<Value>) {
    const isOld = answeredAt !== undefined && Math.abs(Date.now() - answeredAt) >= this.lifetime;
    return isOld || own !== session.current;
  }
}
