/**
 * Puts the PDF library and the page that uses it into one file. Android's web view and browsers on phones show no
 * PDF by themselves, and this way the library is in no bundle. It stays at version 4: 5 has a known hole, and where
 * that is closed, from 6.2.108 on, the library needs a newer Node than the client.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { transformSync } from 'esbuild';
import { OLDEST_WEB_VIEW, polyfills } from './polyfills';

const library = dirname(require.resolve('pdfjs-dist/package.json'));
const viewer = join(__dirname, '../public/pdf/viewer.html');

/** What the library uses of the language and the oldest web view lacks. */
const lacking = [
  ...['global-this', 'structured-clone', 'promise/all-settled', 'string/replace-all'],
  ...['array/at', 'array/flat', 'array/flat-map'],
];

const readText = (...path: string[]) => readFileSync(join(...path), 'utf8');

/** The library's own "legacy" scripts are for browsers from 2022 on. */
const translated = (script: string) =>
  transformSync(script, { target: OLDEST_WEB_VIEW, minify: true, charset: 'utf8' }).code;

/** Contracts often name a Chinese font without holding it; without these tables their text is left out. */
function chineseCharacterMaps() {
  const names = readdirSync(join(library, 'cmaps')).filter((name) =>
    /^(Adobe-GB1|GB-|GBK|UniGB-(UCS2|UTF16))/.test(name),
  );
  return Object.fromEntries(names.map((name) => [name, readFileSync(join(library, 'cmaps', name), 'base64')]));
}

export default function writePdfViewer() {
  const scripts = [
    polyfills(lacking),
    `globalThis.characterMaps = ${JSON.stringify(chineseCharacterMaps())};`,
    translated(readText(library, 'legacy/build/pdf.worker.min.mjs')),
    translated(readText(library, 'legacy/build/pdf.min.mjs')),
    translated(readText(__dirname, 'pdfViewer/page.js')),
  ];
  const page = [
    readText(__dirname, 'pdfViewer/page.html'),
    ...scripts.map((script) => `<script type="module">${script}</script>\n`),
  ].join('');
  // If the same file were written again, its new date would cause another build of the client.
  if (existsSync(viewer) && readText(viewer) === page) return;
  mkdirSync(dirname(viewer), { recursive: true });
  writeFileSync(viewer, page);
}

if (require.main === module) writePdfViewer();
