import { once } from 'node:events';
import type { Server } from 'node:http';
import { createAdaptorServer, type HttpBindings } from '@hono/node-server';
import { type ErrorHandler, Hono } from 'hono';
import { cors } from 'hono/cors';
import { apiRoutes } from './api';
import { devRoutes } from './dev/routes';
import { disturb } from './disturb';
import { hubPath } from './hub';
import { pageRoutes } from './pages/routes';
import { plainRoutes } from './plainAnswers';
import { Platform } from './platform';
import { notLoggedIn, Refusal, refused } from './refusal';
import { siteFiles } from './site';
import { bearerToken } from './state';
import { updateRoutes } from './updateServer';

export interface PlatformOptions {
  /** 0: any free one. */
  port?: number;
  /** Folder of the exported client, when the platform is to serve it too. */
  site?: string;
}

export async function startPlatform({ port = 0, site }: PlatformOptions = {}) {
  const app = new Hono<{ Bindings: HttpBindings }>();
  const server = createAdaptorServer({ fetch: app.fetch }) as Server;
  const platform = new Platform(server);
  const current = () => platform.state;

  // In development the page comes from the bundler's port.
  app.use(cors({ origin: (origin) => origin, credentials: true, maxAge: 600 }));
  app.use('/api/*', disturb(current));
  app.use('/ws/*', disturb(current));
  app.onError(answerRefusal);
  app.route('/', plainRoutes(current));
  app.route('/', updateRoutes(current));
  app.route('/', apiRoutes(current));
  app.post(`${hubPath}/negotiate`, (c) => {
    if (!platform.state.driverWithToken(bearerToken(c.req.header('Authorization')))) throw notLoggedIn();
    return c.json(platform.hub.negotiate());
  });
  app.route('/Html', pageRoutes(current));
  app.route('/dev', devRoutes(platform));
  if (site) app.use(siteFiles(site));
  else app.get('/', (c) => c.redirect('/dev'));

  server.listen(port);
  await once(server, 'listening');
  return platform;
}

const answerRefusal: ErrorHandler = (error, c) => {
  if (!(error instanceof Refusal)) console.error(error);
  const refusal = error instanceof Refusal ? error : refused('服务器内部错误');
  if (refusal.status === 401) return c.body(null, 401);
  return c.json({ success: false, result: null, error: refusal.error }, refusal.status);
};
