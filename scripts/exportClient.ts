/** Builds the client as it is served to drivers, for the browser tests and the benchmark. */
import '../server/environment';
import { spawnSync } from 'node:child_process';
import {
  existsSync,
  lstatSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs';
import { join, resolve } from 'node:path';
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
  const cli = [require.resolve('expo/bin/cli'), 'export', '--platform', 'web', '--output-dir', fresh];
  // Without an address of its own the client asks the server that its page came from.
  const { status, stdout, stderr } = spawnSync(process.execPath, cli, {
    cwd: root,
    encoding: 'utf8',
    env: { ...process.env, CI: '1', EXPO_PUBLIC_APP_API: '', OTHER_ENTRY: entry },
  });
  if (status !== 0) throw new Error(`The client cannot be built.\n${stdout}${stderr}`);
  postponeSharedCode(join(fresh, 'index.html'));
  rmSync(folder, { recursive: true, force: true });
  renameSync(fresh, folder);
  utimesSync(page, startedAt, startedAt);
}

/** The bundler makes the page load what later screens share; `src/platform/asyncRequire.js` does it on demand. */
function postponeSharedCode(page: string) {
  const script = /<script src="([^"]*__common-[^"]*)" defer><\/script>/;
  writeFileSync(page, readFileSync(page, 'utf8').replace(script, '<meta name="shared-code" content="$1">'));
}
