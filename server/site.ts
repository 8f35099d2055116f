import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { createAdaptorServer } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { compress } from 'hono/compress';

/** The bundler puts a digest of the content into these names. */
const hashedName = /[.-][0-9a-f]{16,}\./;

function cacheRuleOf(path: string) {
  if (hashedName.test(path)) return 'public, max-age=31536000, immutable';
  // A release may change a picture and keep its name, so it is cached for a day only.
  return /\.(png|jpe?g|gif|webp|svg)$/.test(path) ? 'public, max-age=86400' : 'no-cache';
}

/** The exported client. Links into the client have no file extension, and all open its only page. */
export const siteFiles = (root: string, { precompressed = true } = {}) =>
  serveStatic({
    root,
    precompressed,
    rewriteRequestPath: (path) => (/\.\w+$/.test(path) ? path : '/index.html'),
    onFound: (path, c) => c.header('Cache-Control', cacheRuleOf(path)),
  });

/** With this expression a build that was given no address finds its platform: the server that it was loaded from. */
const sameOrigin = 'globalThis.location?.origin';

/** Serves such a build from another origin than the platform's, as it is with a release. */
export async function startSite(root: string, platform: string) {
  const app = new Hono();
  app.use(compress(), async (c, next) => {
    await next();
    if (!c.req.path.endsWith('.js')) return;
    const script = (await c.res.text()).replaceAll(sameOrigin, JSON.stringify(platform));
    c.res.headers.delete('Content-Length');
    c.res = new Response(script, c.res);
  });
  app.use(siteFiles(root, { precompressed: false }));
  const server = createAdaptorServer({ fetch: app.fetch });
  await once(server.listen(0, '127.0.0.1'), 'listening');
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    close: () => void server.close(),
  };
}
