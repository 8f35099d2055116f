import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';

/** The bundler puts a digest of the content into these names. */
const hashedName = /[.-][0-9a-f]{16,}\./;

/** The exported client. Its links are addresses without a file: they all open the one page. */
export const siteRoutes = (root: string) =>
  new Hono()
    .use(
      serveStatic({
        root,
        onFound: (path, c) =>
          c.header('Cache-Control', hashedName.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache'),
      }),
    )
    .get('*', (c, next) => (/\.\w+$/.test(c.req.path) ? next() : serveStatic({ root, path: 'index.html' })(c, next)));
