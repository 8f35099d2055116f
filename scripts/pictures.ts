/** Draws a placeholder for each of the client's pictures that is missing, and lists them all for the phone bundles. */
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import pictures from '@/shell/base/images.json';

const root = join(__dirname, '..');
const fileOf = (path: string) => join(root, 'public/images', path);

/** Icon and splash of the phone apps (`app.json`); they are in no bundle. */
const appPictures = ['app/icon.png', 'app/mark.png'];

type PictureNames = { [key: string]: string | PictureNames };

const pathsIn = (names: PictureNames): string[] =>
  Object.values(names).flatMap((entry) => (typeof entry === 'string' ? entry : pathsIn(entry)));

export async function drawMissingPictures() {
  const paths = [...new Set(pathsIn(pictures))].sort();
  const missing = [...paths, ...appPictures].filter((path) => !existsSync(fileOf(path)));
  if (missing.length > 0) {
    const { render }: typeof import('./pictures/render') = require('./pictures/render');
    for (const path of missing) {
      mkdirSync(dirname(fileOf(path)), { recursive: true });
      writeFileSync(fileOf(path), render(path));
    }
    console.log(`${missing.length} placeholder pictures drawn.`);
  }
  const rows = paths.map((path) => `  '${path}': require('../public/images/${path}'),\n`);
  mkdirSync(join(root, 'assets'), { recursive: true });
  writeFileSync(join(root, 'assets/pictures.js'), `module.exports = {\n${rows.join('')}};\n`);
}

if (require.main === module) drawMissingPictures();
