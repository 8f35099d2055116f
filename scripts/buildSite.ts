/** Builds the client for the browser with the settings of the environment. Run by itself, it makes a release. */
import { execFile } from 'node:child_process';
import { createHash } from 'node:crypto';
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { appProfile, ChannelConfig, themeOf } from '@/utils/appProfile';
import { inkOn } from '@/utils/shades';
import { runCommand } from './command';
import { cutBundle, type Module, type ScriptFile, scriptFile } from './cutBundle';
import { writeLicences } from './licences';
import writePdfViewer from './pdfViewer';
import { polyfills } from './polyfills';

/** One bundle, without the exports that nobody imports. */
const bundlerSettings = {
  CI: '1',
  EXPO_NO_BUNDLE_SPLITTING: '1',
  EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
  EXPO_UNSTABLE_TREE_SHAKING: '1',
};

/** What the client uses of the language and browsers of early 2021 lack. Browsers that have the last one have all. */
const lacking = [
  ...['object/has-own', 'string/at', 'array/at'],
  ...['array/find-last', 'array/find-last-index', 'array/to-reversed'],
];

/**
 * Returns the site's scripts. The best compression takes seconds, so `isHasty` leaves it out for a site that is neither
 * released nor measured.
 */
export async function buildSite(folder: string, settings: Record<string, string> = {}, { isHasty = false } = {}) {
  const scripts = replaceBundle(folder, await runBundler(folder, settings));
  await compressTexts(folder, isHasty ? 4 : constants.BROTLI_MAX_QUALITY);
  return scripts;
}

async function runBundler(folder: string, settings: Record<string, string>): Promise<Module[]> {
  const notes = mkdtempSync(join(tmpdir(), 'orvik-'));
  const MODULE_LIST = join(notes, 'modules.json');
  const cli = [require.resolve('expo/bin/cli'), 'export', '--platform', 'web', '--output-dir', folder];
  try {
    const env = { ...process.env, ...bundlerSettings, MODULE_LIST, ...settings };
    await promisify(execFile)(process.execPath, cli, { cwd: join(__dirname, '..'), env }).catch(
      ({ signal, stdout, stderr }) => {
        const cause = signal === 'SIGKILL' ? ' The system has ended the bundler, most likely for want of memory.' : '';
        throw new Error(`The client cannot be built.${cause}\n${stdout}${stderr}`);
      },
    );
    return JSON.parse(readFileSync(MODULE_LIST, 'utf8'));
  } finally {
    rmSync(notes, { recursive: true });
  }
}

function replaceBundle(folder: string, modules: Module[]) {
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  const bundle = /<script src="([^"]+)"/.exec(page)?.[1] ?? '';
  const scripts = cutBundle(readFileSync(join(folder, bundle), 'utf8'), modules);
  rmSync(join(folder, bundle));
  const added = scriptFile('polyfills', polyfills(lacking));
  for (const { address, code } of [...scripts, added]) writeFileSync(join(folder, address), code);
  const complete = page.replace('<script src', `${loaderOf(added)}$&`).replace(bundle, scripts[0].address);
  writeFileSync(join(folder, 'index.html'), withPolicy(inOperatorsStyle(complete)));
  return scripts;
}

/** Loads the polyfills before the first script, and only in a browser that needs them. */
const loaderOf = ({ address }: ScriptFile) =>
  `<script>Array.prototype.toReversed||document.write('<script src="${address}"><\\/script>')</script>`;

/** Writes the operator's name and colours into the page itself, as it is shown before the client's code runs. */
function inOperatorsStyle(page: string) {
  const theme = themeOf(ChannelConfig.uiTemplate);
  const ink = inkOn(theme, ['#ffffff', '#222222']);
  return page
    .replaceAll('Orvik', appProfile.appName)
    .replaceAll('#ffa632', theme)
    .replace('--on-theme: #222222', `--on-theme: ${ink}`);
}

/**
 * No script but the site's own may run where the driver's login is stored. Inline scripts are allowed by their digests,
 * so nothing may change them after this. Code that is loaded later runs from a `blob:` address.
 */
function withPolicy(page: string) {
  const digests = page.match(/(?<=<script>).*?(?=<\/script>)/gs)?.map(digestOf) ?? [];
  const policy = `script-src 'self' blob: ${digests.join(' ')}; object-src 'none'; base-uri 'none'`;
  return page.replace('<head>', `$&<meta http-equiv="Content-Security-Policy" content="${policy}" />`);
}

const digestOf = (code: string) => `'sha256-${createHash('sha256').update(code).digest('base64')}'`;

/** Writes compressed copies for the server to send. Browsers accept gzip always, brotli only from a secure origin. */
function compressTexts(folder: string, quality: number) {
  const texts = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((name) => /\.(js|html)$/.test(name));
  const params = { [constants.BROTLI_PARAM_QUALITY]: quality };
  return Promise.all(
    texts.map(async (name) => {
      const file = join(folder, name);
      const text = readFileSync(file);
      writeFileSync(`${file}.br`, await promisify(brotliCompress)(text, { params }));
      writeFileSync(`${file}.gz`, await promisify(gzip)(text));
    }),
  );
}

async function release() {
  writePdfViewer();
  const folder = join(__dirname, '../dist/release');
  const scripts = await buildSite(folder);
  writeLicences(
    folder,
    scripts.flatMap(({ modules }) => modules.map(({ source }) => source)),
  );
  console.log('The site is in dist/release.');
}

if (require.main === module) runCommand(release);
