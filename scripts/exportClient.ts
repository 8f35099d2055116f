/** Builds the client for production but with the settings of development, for the browser tests and the benchmark. */
import '../server/environment';
import { existsSync, lstatSync, readdirSync, renameSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { buildSite } from './buildSite';
import writePdfViewer from './pdfViewer';

const root = join(__dirname, '..');
/** The production build, with the pages for developers. */
export const siteFolder = join(root, 'dist/web');
/** The build without those pages, as a release is: what they import would stay in the files that drivers fetch. */
export const driversSite = { folder: `${siteFolder}-drivers`, hasDevPages: false };
/** In a build's folder: which modules each script holds. */
export const CONTENTS = 'contents.json';

const sources = [
  ...['src', 'packages', 'public', 'app.json', 'app.config.js', 'development.env', 'package.json', 'package-lock.json'],
  ...['babel.config.js', 'metro.config.js'],
  ...['buildSite', 'cutBundle', 'exportClient', 'polyfills'].map((name) => `scripts/${name}.ts`),
];

function lastChange(path: string): number {
  const entry = lstatSync(path);
  const below = entry.isDirectory() ? readdirSync(path).map((name) => lastChange(join(path, name))) : [];
  return Math.max(entry.mtimeMs, ...below);
}

/** Makes the production build, when a source has changed since the last one. */
export async function exportClient({ folder = siteFolder, hasDevPages = true, entry = '' } = {}) {
  writePdfViewer();
  const page = join(folder, 'index.html');
  const changed = Math.max(...(entry ? [entry, ...sources] : sources).map((one) => lastChange(resolve(root, one))));
  if (existsSync(page) && statSync(page).mtimeMs >= changed) return;

  const startedAt = new Date();
  const fresh = `${folder}-${process.pid}`;
  // Without an address of its own the client asks the server that its page came from.
  const settings = { EXPO_PUBLIC_APP_API: '', EXPO_PUBLIC_DEV_PAGES: hasDevPages ? '1' : '', OTHER_ENTRY: entry };
  const scripts = await buildSite(fresh, settings, { isHasty: hasDevPages });
  const contents = Object.fromEntries(scripts.map(({ address, modules }) => [address, modules]));
  writeFileSync(join(fresh, CONTENTS), JSON.stringify(contents));
  rmSync(folder, { recursive: true, force: true });
  renameSync(fresh, folder);
  utimesSync(page, startedAt, startedAt);
}
