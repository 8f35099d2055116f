/** Drivers keep their phones for years: here is what their browsers and web views lack of the language. */
import { buildSync } from 'esbuild';

/** Android's web view is often as old as the phone. Nothing older than this one of 2018 can be helped. */
export const OLDEST_WEB_VIEW = 'chrome68';

/** A script that brings those of core-js's modules that the browser needs. */
export function polyfills(names: readonly string[]) {
  const contents = names.map((name) => `import 'core-js/actual/${name}';`).join('\n');
  const stdin = { contents, resolveDir: __dirname };
  const { outputFiles } = buildSync({ stdin, bundle: true, minify: true, write: false, target: OLDEST_WEB_VIEW });
  return outputFiles.map(({ text }) => text).join('');
}
