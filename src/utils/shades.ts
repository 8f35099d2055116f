/** Shades of a colour that is written "#RRGGBB". */

const READABLE_CONTRAST = 4.5;

/** The colour thinned with white; `share` of it is left. */
export const paled = (color: string, share: number) => changed(color, (channel) => 255 - (255 - channel) * share);

/** The colour, darkened just so far that a text in it can be read on a light ground. */
export function readableOn(ground: string, color: string) {
  const darkened = (step: number) => changed(color, (channel) => Math.max(0, channel - step));
  let [least, most] = [0, 255];
  while (least < most) {
    const step = (least + most) >> 1;
    if (contrastOf(ground, darkened(step)) < READABLE_CONTRAST) least = step + 1;
    else most = step;
  }
  return least > 0 ? darkened(least) : color;
}

/** The first of the inks that can be read on the ground, or else the best of them. */
export function inkOn(ground: string, inks: readonly [string, ...string[]]) {
  const readable = inks.find((ink) => contrastOf(ground, ink) >= READABLE_CONTRAST);
  return readable ?? inks.reduce((best, ink) => (contrastOf(ground, ink) > contrastOf(ground, best) ? ink : best));
}

function contrastOf(color: string, other: string) {
  const [darker = 1, lighter = 1] = [brightnessOf(color), brightnessOf(other)].sort((a, b) => a - b);
  return lighter / darker;
}

const channelsOf = (color: string) => [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16));

function changed(color: string, change: (channel: number) => number) {
  const digits = channelsOf(color).map((channel) => Math.round(change(channel)).toString(16).padStart(2, '0'));
  return `#${digits.join('')}`;
}

/** The brightness by the accessibility guidelines: the contrast of two colours is the ratio of their values. */
function brightnessOf(color: string) {
  const [red = 0, green = 0, blue = 0] = channelsOf(color).map((channel) =>
    channel <= 10 ? channel / 255 / 12.92 : ((channel / 255 + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue + 0.05;
}
