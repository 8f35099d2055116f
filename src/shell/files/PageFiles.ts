import type { Unfinished, Uploads } from './Uploads';

/** The files of all widgets on a page. */
export class PageFiles {
  readonly widgets = new Set<Uploads>();
  /** From an earlier page of the same form. The widget that shows its place goes on with a file. */
  readonly inherited = new Set<Unfinished>();
  /**
   * A button has sent what the page shows. That may have arrived, whatever the driver reads, and would lack each photo
   * that is deleted on the platform now.
   */
  mayBeRecorded = false;

  /** The files that are on their way to the platform, or did not get there. */
  get uploads() {
    return [...this.widgets].flatMap(({ all }) => all);
  }

  /** The photos that the form still has, and whose texts are yet to come. */
  get readings() {
    return [...this.widgets].flatMap(({ readings }) => readings).filter(({ isWanted }) => isWanted());
  }

  get unfinished(): readonly Unfinished[] {
    return [...this.inherited, ...this.uploads, ...this.readings];
  }
}
