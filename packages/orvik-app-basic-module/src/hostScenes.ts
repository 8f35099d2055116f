/** A range of days, each written as year, month and day with "-" between them. */
export interface DateRange {
  startTime: string;
  endTime: string;
}

interface Scenes {
  /** Leads to the main screen, away from what has failed. */
  toMainScreen(): void;
  /** Opens the page on which a range of days is chosen. */
  selectDate(range: DateRange & { callBack(chosen: DateRange): void }): void;
}

/** The scenes that widgets of this package lead to. They are the host's, which fills them in at its start. */
export const hostScenes: Partial<Scenes> = {};

export function connectScenes(scenes: Scenes) {
  Object.assign(hostScenes, scenes);
}
