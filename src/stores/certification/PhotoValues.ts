type Values = Record<string, unknown>;

/** What photos have put into a form. None of them replaces what the driver has entered himself. */
export class PhotoValues {
  private taken: Values = {};

  /** The part of `read` that may go into the form. `held`: its values now; `recorded`: those of its record. */
  take(read: object, held: object, recorded: object = {}) {
    const isUntouched = (key: string) => {
      const value = (held as Values)[key];
      return !value || value === this.taken[key] || value === (recorded as Values)[key];
    };
    const taken = Object.fromEntries(Object.entries(read).filter(([key]) => isUntouched(key)));
    this.note(taken);
    return taken;
  }

  /** A photo may replace these, though none has put them there. */
  note(values: Values) {
    this.taken = { ...this.taken, ...values };
  }
}
