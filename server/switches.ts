/** A status with its usual body, or what a broken server or network makes of an answer. */
export type SwitchAnswer =
  400 | 401 | 500 | 997 | 'html' | 'empty' | 'half' | 'nothing' | { status?: 200 | 400 | 403 | 500; json: unknown };

export interface Switch {
  /** Any part of the path. */
  path: string;
  /** Milliseconds by which the answer is late. */
  wait?: number;
  /** Instead of the endpoint's own answer; the endpoint is then not asked. */
  answer?: SwitchAnswer;
  /** Holds for one request, not until it is taken back. */
  once?: boolean;
}

/** Disturbs requests, so that it can be seen what the client makes of them. */
export class Switches {
  private active: Switch[] = [];

  get all(): readonly Switch[] {
    return this.active;
  }

  /** The newest switch for a path wins. Gives the function that takes it back. */
  add(added: Switch) {
    this.active.unshift(added);
    return () => this.remove(added);
  }

  /** Takes back all switches, or those for one path. */
  clear(path?: string) {
    this.active = path === undefined ? [] : this.active.filter((item) => item.path !== path);
  }

  take(path: string) {
    const found = this.active.find((item) => path.includes(item.path));
    if (found?.once) this.remove(found);
    return found;
  }

  private remove(removed: Switch) {
    this.active = this.active.filter((item) => item !== removed);
  }
}
