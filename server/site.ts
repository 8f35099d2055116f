import { serveStatic } from '@hono/node-server/serve-static';

/** The bundler puts a digest of the content into these names. */
const hashedName = /[.-][0-9a-f]{16,}\./;

/** The exported client. Its links are addresses without a file: they all open the one page. */
export const siteFiles = (root: string) =>
  serveStatic({
    root,
    rewriteRequestPath: (path) => (/\.\w+$/.test(path) ? path : '/index.html'),
    onFound: (path, c) =>
      c.header('Cache-Control', hashedName.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache'),
  });
