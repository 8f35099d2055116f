/** The colours of this package's widgets. The host's theme is built on them. */
export const basicColors = {
  white: '#ffffff',
  page: '#f7f7f7',
  /** What is read. */
  text: '#222222',
  /** Names of values, and second lines. */
  textSoft: '#555555',
  /** Hints: the palest ink there is. */
  placeholder: '#6b6b6b',
  /** What is over, or may be left out. */
  faded: '#6b6b6b',
  line: '#e8e8e8',
  /** The ground of a pill, a search box or the chosen row of a wheel. */
  pill: '#f3f3f3',
  /** Prices, faults, and what cannot be taken back. */
  alert: '#c93a28',
  /** Something runs out soon, or must be filled in. */
  warning: '#c93a28',
} as const;

/** These follow the host's theme colour. The host fills them in at its start, so they are read while drawing. */
export const hostColors = { theme: '#000000', themeText: basicColors.text as string };
