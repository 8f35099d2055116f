import type { Unfinished, Uploads } from './Uploads';

/** The files of all widgets on a page. */
export class PageFiles {
  readonly widgets = new Set<Uploads>();
  /** From an earlier page of the same form. The widget that shows its place goes on with a file. */
  readonly inherited = new Set<Unfinished>();

  get unfinished() {
    return [...this.inherited, ...[...this.widgets].flatMap(({ unfinished }) => unfinished)];
  }
}
