import type { Unfinished, Uploads } from './Uploads';

/** The files of all widgets on a page. */
export class PageFiles {
  readonly widgets = new Set<Uploads>();
  /** Unfinished files from an earlier page of the same form. The widget that shows a file's place goes on with it. */
  readonly inherited = new Set<Unfinished>();
  /**
   * True once a button has sent the form. The platform may have stored it, whatever the driver reads, so the photos in
   * it must not be deleted there any more.
   */
  mayBeRecorded = false;

  /** The files that are on their way to the platform, or did not get there. */
  get uploads() {
    return [...this.widgets].flatMap(({ all }) => all);
  }

  /** The photos of the form whose text is still being recognised. */
  get readings() {
    return [...this.widgets].flatMap(({ readings }) => readings).filter(({ isWanted }) => isWanted());
  }

  get unfinished(): readonly Unfinished[] {
    return [...this.inherited, ...this.uploads, ...this.readings];
  }
}
