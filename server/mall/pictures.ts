import { readFileSync } from 'node:fs';

const PREFIX = 'pic-mall';

/** The id of a picture that is drawn when it is asked for: an icon for goods, with a title for a banner. */
export const mallPicture = (icon: string, title = '') => [PREFIX, icon, title].join('_');

let icons: Record<string, { body: string } | undefined> | undefined;

export function drawMallPicture(id: string) {
  const [prefix, name = '', title = ''] = id.split('_');
  if (prefix !== PREFIX) return undefined;
  icons ??= JSON.parse(readFileSync(require.resolve('@iconify-json/ph/icons.json'), 'utf8')).icons;
  const icon = icons?.[`${name}-duotone`]?.body;
  if (!icon) return undefined;
  const hue = [...name].reduce((sum, letter) => sum * 7 + letter.charCodeAt(0), 0) % 360;
  const [width, height, left, top, size] = title ? [498, 222, 350, 86, 120] : [400, 400, 110, 110, 180];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" color="hsl(${hue}, 55%, 32%)">
<rect width="100%" height="100%" fill="hsl(${hue}, 70%, 90%)"/>
<svg x="${left}" y="${top}" width="${size}" height="${size}" viewBox="0 0 256 256">${icon}</svg>
<text x="32" y="54" font-size="38" font-weight="bold" font-family="sans-serif" fill="currentColor">${title.replace(/[<&]/g, '')}</text>
</svg>`;
}
