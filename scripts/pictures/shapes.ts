import { icons } from '@iconify-json/ph';

/** A picture in the client's units; it is rendered at `sharpness` dots to the unit. */
export interface Drawing {
  width: number;
  height: number;
  body: string;
  sharpness: number;
}

export const colour = {
  theme: '#FFA632',
  themeDark: '#FF8A00',
  themePale: '#FFF3E0',
  blue: '#005DFC',
  bluePale: '#E6EFFF',
  green: '#2BB673',
  red: '#FF6461',
  dark: '#333333',
  grey: '#999999',
  greyPale: '#CCCCCC',
  ground: '#F7F7F7',
  white: '#FFFFFF',
};

export const drawing = (width: number, height: number, body: string, sharpness = 3): Drawing => ({
  width,
  height,
  body,
  sharpness,
});

/** An icon of the set as part of a drawing; names end in `-fill`, `-duotone`, `-bold` or nothing. */
export function glyph(name: string, ink: string, size: number, x = 0, y = 0) {
  const body = icons.icons[name]?.body;
  if (!body) throw new Error(`The icon set has no "${name}".`);
  return `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 256 256">${body.replaceAll('currentColor', ink)}</svg>`;
}

export const gradient = (id: string, colours: string[], direction: 'down' | 'across' | 'slanted' = 'down') =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="${direction === 'down' ? 0 : 1}" y2="${direction === 'across' ? 0 : 1}">${colours
    .map((stop, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${stop}"/>`)
    .join('')}</linearGradient>`;

export const box = (width: number, height: number, fill: string, more = '') =>
  `<rect width="${width}" height="${height}" fill="${fill}" ${more}/>`;

export const label = (text: string, x: number, y: number, size: number, ink: string, anchor = 'middle') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${ink}" text-anchor="${anchor}">${text}</text>`;

export const icon = (name: string, ink: string, size = 24) => drawing(size, size, glyph(name, ink, size));

/** A white icon on a round, softly shaded ground. */
export function badge(name: string, from: string, to: string, size: number) {
  const glyphSize = size * 0.56;
  const edge = (size - glyphSize) / 2;
  return drawing(
    size,
    size,
    `${gradient('ground', [from, to], 'slanted')}${box(size, size, 'url(#ground)', `rx="${size / 2}"`)}${glyph(name, colour.white, glyphSize, edge, edge)}`,
  );
}

/** A square service tile: the icon with its name below. */
export const tile = (name: string, text: string, ink: string, ground: string) =>
  drawing(
    78,
    78,
    `${gradient('ground', [colour.white, ground])}${box(78, 78, 'url(#ground)', 'rx="8"')}${glyph(name, ink, 36, 21, 10)}${label(text, 39, 65, 13, colour.dark)}`,
  );

/** The place of a certificate photo: what the paper looks like, and a camera that asks for it. */
export function certificate(sketch: string) {
  const page = box(147, 92, '#FAFBFD', 'rx="6"');
  const edge = `<rect x="8.5" y="8.5" width="130" height="75" rx="5" fill="#FFF" stroke="#D9DFEA" stroke-dasharray="4 3"/>`;
  const camera = `<circle cx="73.5" cy="46" r="17" fill="${colour.theme}"/>${glyph('camera-fill', colour.white, 20, 63.5, 36)}`;
  return drawing(147, 92, page + edge + sketch + camera);
}

/** Lines of writing on a certificate. */
export const writing = (x: number, y: number, widths: number[]) =>
  widths
    .map((width, row) => `<rect x="${x}" y="${y + row * 10}" width="${width}" height="4" rx="2" fill="#DCE3EF"/>`)
    .join('');

/** What a page shows when it has nothing to show. */
export function scenery(name: string, ink = colour.theme, pale = colour.themePale) {
  const hills = `<path d="M14 118c4-40 26-34 36-56s26-34 50-26 24 26 42 34 26 26 24 48z" fill="${pale}"/>`;
  const shadow = `<ellipse cx="90" cy="120" rx="62" ry="6" fill="${ink}" opacity=".16"/>`;
  const sparks = `<g fill="${ink}" opacity=".45"><circle cx="26" cy="52" r="3"/><circle cx="152" cy="40" r="4"/><circle cx="138" cy="22" r="2"/><circle cx="44" cy="26" r="2"/></g>`;
  return drawing(180, 136, hills + shadow + sparks + glyph(name, ink, 84, 48, 36));
}

/** A rubber stamp, slightly turned. */
export const stamp = (text: string, ink: string) =>
  drawing(
    48,
    48,
    `<g transform="rotate(-18 24 24)"><g fill="none" stroke="${ink}"><circle cx="24" cy="24" r="22" stroke-width="1.6"/><circle cx="24" cy="24" r="18.5" stroke-width=".8" stroke-dasharray="2 1.6"/><rect x="1" y="16" width="46" height="16" rx="3" fill="#FFF" stroke-width="1.4"/></g>${label(text, 24, 28, 11, ink)}</g>`,
  );

/** A stretched ground in soft colours, with a faint icon in its right corner when one is named. */
export function backdrop(width: number, height: number, colours: string[], faintIcon?: string, corner = 0) {
  const size = Math.min(height * 0.9, 150);
  const faint = faintIcon
    ? `<g opacity=".22">${glyph(faintIcon, colour.white, size, width - size - 12, height - size)}</g>`
    : '';
  return drawing(
    width,
    height,
    `${gradient('ground', colours, faintIcon ? 'slanted' : 'down')}${box(width, height, 'url(#ground)', `rx="${corner}"`)}${faint}`,
    height > 400 ? 1 : 2,
  );
}

/** A vehicle's number plate. */
export const plate = (text: string, ground: string, ink: string) =>
  drawing(
    64,
    24,
    `${box(64, 24, ground, 'rx="4"')}<rect x="2" y="2" width="60" height="20" rx="2.5" fill="none" stroke="${ink}"/>${label(text, 32, 17, 13, ink)}`,
  );

/** A round tick box, or the dot of one choice among several. */
export const emptyMark = drawing(
  20,
  20,
  `<circle cx="10" cy="10" r="8.2" fill="#FFF" stroke="${colour.greyPale}" stroke-width="1.4"/>`,
);
export const tickedMark = drawing(
  20,
  20,
  `<circle cx="10" cy="10" r="9" fill="${colour.theme}"/><path d="M5.8 10.2l3 3 5.4-5.8" fill="none" stroke="#FFF" stroke-width="1.9" stroke-linecap="round" stroke-linejoin="round"/>`,
);

export const toggle = (on: boolean, ground: string) =>
  drawing(46, 26, `${box(46, 26, ground, 'rx="13"')}<circle cx="${on ? 33 : 13}" cy="13" r="11" fill="#FFF"/>`);

/** A hint over a dimmed screen: a bubble whose tip shows where to tap. */
export function hint(text: string, width: number, tip: { x: number; above: boolean }) {
  const bubbleTop = tip.above ? 34 : 0;
  const hand = glyph(
    tip.above ? 'hand-pointing-fill' : 'hand-tap-fill',
    colour.theme,
    34,
    tip.x - 17,
    tip.above ? 0 : 46,
  );
  const bubble = `<rect x="8" y="${bubbleTop}" width="${width - 16}" height="44" rx="22" fill="#FFF"/>`;
  return drawing(width, 82, bubble + label(text, width / 2, bubbleTop + 28, 16, colour.dark) + hand);
}
