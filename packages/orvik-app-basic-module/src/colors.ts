/** The colours of this package's widgets. The host's theme is built on them. */
export const basicColors = {
  page: '#f7f7f7',
  text: '#333',
  textSoft: '#666',
  placeholder: '#767676',
  line: '#e8e8e8',
  /** The ground of a pill, a search box or the chosen row of a wheel. */
  pill: '#f3f3f3',
  alert: '#e8543f',
  /** Something runs out soon, or must be filled in. */
  warning: '#FF6461',
  /** Something has run out, or may be left out. */
  faded: '#999999',
} as const;

/** These follow the host's theme colour. The host fills them in at its start, so they are read while drawing. */
export const hostColors: { themeText: string } = { themeText: basicColors.text };
