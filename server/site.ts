import { serveStatic } from '@hono/node-server/serve-static';

/** The bundler puts a digest of the content into these names. */
const hashedName = /[.-][0-9a-f]{16,}\./;

function cacheRuleOf(path: string) {
  if (hashedName.test(path)) return 'public, max-age=31536000, immutable';
  // A picture keeps its name when a release changes it.
  return /\.(png|jpe?g|gif|webp|svg)$/.test(path) ? 'public, max-age=86400' : 'no-cache';
}

/** The exported client. Its links are addresses without a file: they all open the one page. */
export const siteFiles = (root: string) =>
  serveStatic({
    root,
    precompressed: true,
    rewriteRequestPath: (path) => (/\.\w+$/.test(path) ? path : '/index.html'),
    onFound: (path, c) => c.header('Cache-Control', cacheRuleOf(path)),
  });
