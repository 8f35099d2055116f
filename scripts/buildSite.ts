/** Builds the client for the browser with the settings of the environment. Run by itself, it makes a release. */
import { spawnSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export function buildSite(folder: string, settings: Record<string, string> = {}) {
  const cli = [require.resolve('expo/bin/cli'), 'export', '--platform', 'web', '--output-dir', folder];
  const { status, stdout, stderr } = spawnSync(process.execPath, cli, {
    cwd: join(__dirname, '..'),
    encoding: 'utf8',
    env: { ...process.env, CI: '1', ...settings },
  });
  if (status !== 0) throw new Error(`The client cannot be built.\n${stdout}${stderr}`);
  postponeSharedCode(join(folder, 'index.html'));
}

/** The bundler makes the page load what later screens share; `src/platform/asyncRequire.js` does it on demand. */
function postponeSharedCode(page: string) {
  const script = /<script src="([^"]*__common-[^"]*)" defer><\/script>/;
  writeFileSync(page, readFileSync(page, 'utf8').replace(script, '<meta name="shared-code" content="$1">'));
}

function release() {
  buildSite(join(__dirname, '../dist/release'));
  console.log('The site is in dist/release.');
}

if (require.main === module) release();
