/** Builds the client for production but with the settings of development, for the browser tests and the benchmark. */
import '../server/environment';
import { existsSync, lstatSync, readdirSync, renameSync, rmSync, statSync, utimesSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { buildSite } from './buildSite';
import { writePdfViewer } from './pdfViewer';
import { drawMissingPictures } from './pictures';

const root = join(__dirname, '..');
/** The production build. */
export const siteFolder = join(root, 'dist/web');
const sources = [
  ...['src', 'packages', 'public', 'app.json', 'app.config.js', 'babel.config.js', 'metro.config.js'],
  ...['development.env', 'package-lock.json'],
];

function lastChange(path: string): number {
  const entry = lstatSync(path);
  const below = entry.isDirectory() ? readdirSync(path).map((name) => lastChange(join(path, name))) : [];
  return Math.max(entry.mtimeMs, ...below);
}

/** Makes the production build, when a source has changed since the last one. */
export async function exportClient({ folder = siteFolder, entry = '' } = {}) {
  await drawMissingPictures();
  writePdfViewer();
  const page = join(folder, 'index.html');
  const changed = Math.max(
    ...(entry ? [entry, 'package-lock.json'] : sources).map((source) => lastChange(resolve(root, source))),
  );
  if (existsSync(page) && statSync(page).mtimeMs >= changed) return;

  const startedAt = new Date();
  const fresh = `${folder}-${process.pid}`;
  // Without an address of its own the client asks the server that its page came from.
  buildSite(fresh, { EXPO_PUBLIC_APP_API: '', OTHER_ENTRY: entry });
  rmSync(folder, { recursive: true, force: true });
  renameSync(fresh, folder);
  utimesSync(page, startedAt, startedAt);
}
