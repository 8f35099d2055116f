import { dirname, join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { encode } from 'jpeg-js';
import { PNG } from 'pngjs';
import { catalogue } from './catalogue';
import { colour, icon } from './shapes';

const font = join(
  dirname(require.resolve('@expo-google-fonts/zcool-kuaile/package.json')),
  '400Regular/ZCOOLKuaiLe_400Regular.ttf',
);

/** The bytes of a picture's file; a picture that nobody has drawn yet is a plain frame. */
export function render(path: string): Buffer {
  const { width, height, body, sharpness } = catalogue[path] ?? icon('image-duotone', colour.greyPale);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${body}</svg>`;
  const picture = new Resvg(svg, {
    fitTo: { mode: 'zoom', value: sharpness },
    font: { loadSystemFonts: false, fontFiles: body.includes('<text') ? [font] : [] },
  }).render();
  // Plain areas pack best without a filter: the renderer's own file is twice as large.
  if (!path.endsWith('.jpg'))
    return PNG.sync.write(PNG.sync.read(picture.asPng()), { filterType: 0, deflateStrategy: 0 });
  return encode({ data: picture.pixels, width: picture.width, height: picture.height }, 85).data;
}
