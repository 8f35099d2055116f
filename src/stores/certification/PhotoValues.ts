type Values = Record<string, unknown>;

/** What photos have put into a form. None of them replaces what the driver has entered himself. */
export class PhotoValues {
  private taken: Values = {};

  /** The part of `read` that may go into the form. `held` are the form's present values, `recorded` its record's. */
  take(read: object, held: object, recorded: object = {}) {
    const isUntouched = (key: string) => {
      const value = (held as Values)[key];
      return !value || value === this.taken[key] || value === (recorded as Values)[key];
    };
    const taken = Object.fromEntries(Object.entries(read).filter(([key]) => isUntouched(key)));
    this.note(taken);
    return taken;
  }

  /** Marks values that a later photo may replace, although no photo has filled them in. */
  note(values: Values) {
    this.taken = { ...this.taken, ...values };
  }
}
