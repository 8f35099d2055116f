/** Most libraries ask for their licence to go along with each copy, so a build has them all in one file. */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { LIBRARY } from './cutBundle';

/** Packages that are in no bundle, but in the script for older browsers, in the PDF viewer and in the pictures. */
const besides = ['core-js', 'pdfjs-dist', '@iconify-json/ph'].map((name) => `node_modules/${name}`);

const root = join(__dirname, '..');
const readText = (...path: string[]) => readFileSync(join(...path), 'utf8').trim();

/** `sources` are the modules of the build, by their paths in the project. */
export function writeLicences(build: string, sources: string[]) {
  const folders = [...besides, ...sources].flatMap((source) => LIBRARY.exec(source)?.[0] ?? []);
  const libraries = new Set(folders.map((folder) => join(root, folder)));
  const characterMaps = readText(root, 'node_modules/pdfjs-dist/cmaps/LICENSE');
  const texts = [...[...libraries].sort().map(licenceOf), characterMaps];
  // A server rarely says that a text is UTF-8, so its first character does.
  writeFileSync(join(build, 'licences.txt'), `\uFEFF${texts.join(`\n\n${'-'.repeat(80)}\n\n`)}`);
}

function licenceOf(library: string) {
  const { name, version, license } = JSON.parse(readText(library, 'package.json'));
  const files = readdirSync(library).filter((file) => /^(licen[cs]e|notice)/i.test(file));
  const texts = files.map((file) => readText(library, file));
  if (name === '@iconify-json/ph') texts.push(ICONS);
  if (files.length === 0 && license === 'MIT') texts.push(MIT);
  return [`${name} ${version}, ${license}`, ...texts].join('\n\n');
}

/** For packages that come without the text of their licence. */
const ICONS = 'Copyright (c) 2023 Phosphor Icons';
const MIT = `Permission is hereby granted, free of charge, to any person obtaining a copy of this software and associated
documentation files (the "Software"), to deal in the Software without restriction, including without limitation the
rights to use, copy, modify, merge, publish, distribute, sublicense, and/or sell copies of the Software, and to permit
persons to whom the Software is furnished to do so, subject to the following conditions:

The above copyright notice and this permission notice shall be included in all copies or substantial portions of the
Software.

THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO THE
WARRANTIES OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR
COPYRIGHT HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER IN AN ACTION OF CONTRACT, TORT OR
OTHERWISE, ARISING FROM, OUT OF OR IN CONNECTION WITH THE SOFTWARE OR THE USE OR OTHER DEALINGS IN THE SOFTWARE.`;

/** The source maps of the phones' scripts list the modules. */
function writePhonesLicences() {
  const build = join(root, 'dist/phones');
  const maps = readdirSync(build, { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.map'));
  writeLicences(
    build,
    maps.flatMap((map) => JSON.parse(readText(build, map)).sources),
  );
}

if (require.main === module) writePhonesLicences();
