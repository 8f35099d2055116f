import { once } from 'node:events';
import type { Server } from 'node:http';
import { createAdaptorServer, type HttpBindings } from '@hono/node-server';
import { type ErrorHandler, Hono, type MiddlewareHandler } from 'hono';
import { cors } from 'hono/cors';
import type { AnsweredEndpoint } from './answer';
import { answers } from './answers';
import { apiRoutes } from './api';
import { devRoutes } from './dev/routes';
import { disturb } from './disturb';
import { fileRoutes } from './files/routes';
import { hubPath } from './hub';
import { faceCheck, pageRoutes } from './pages/routes';
import { Platform } from './platform';
import { Fault, notLoggedIn, Refusal, refused } from './refusal';
import { textRoutes } from './settings/texts';
import { siteFiles } from './site';
import { bearerToken, type PlatformState } from './state';
import { updateRoutes } from './updateServer';

export interface PlatformOptions {
  /** 0 stands for any free port. */
  port?: number;
  /** Folder of the exported client, when the platform is to serve it too. */
  site?: string;
  /** Replaces the platform's own endpoints. */
  endpoints?: readonly AnsweredEndpoint[];
}

/** `/dev` shows the drivers' passwords and plays the operator: neither the network nor another site's page may use it. */
const HERE = '127.0.0.1';
const isFromHere = (origin?: string) => !origin || /^https?:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/.test(origin);

/** What a browser demands of a platform before a page of another origin may use it, as `docs/release.md` lists it. */
const forOtherOrigins = cors({
  origin: (origin) => (isFromHere(origin) ? origin : null),
  credentials: true,
  exposeHeaders: ['Date'],
  allowMethods: ['GET', 'POST', 'PUT', 'DELETE'],
  allowHeaders: ['Authorization', 'Content-Type', 'isapp', 'X-Requested-With', 'X-SignalR-User-Agent'],
  maxAge: 7200,
});

/** What a browser may keep: pictures for a day, and of records nothing. */
const cacheRule: MiddlewareHandler = async (c, next) => {
  await next();
  const isPicture = /^(image|video)\//.test(c.res.headers.get('Content-Type') ?? '');
  c.header('Cache-Control', isPicture ? 'private, max-age=86400' : 'no-store');
};

export async function startPlatform({ port = 0, site, endpoints = answers }: PlatformOptions = {}) {
  const app = new Hono<{ Bindings: HttpBindings }>();
  const server = createAdaptorServer({ fetch: app.fetch }) as Server;
  // While Jest compiles, a test's process stalls. With a timeout it would then close a connection with a new request.
  server.keepAliveTimeout = 0;
  const platform = new Platform(server);
  const current = () => platform.state;

  // In development the page comes from the bundler's port.
  app.use(forOtherOrigins);
  for (const path of ['/api/*', '/dev/*'])
    app.use(path, async (c, next) => (isFromHere(c.req.header('Origin')) ? next() : c.body(null, 403)));
  app.use('/api/*', cacheRule, disturb(current));
  app.use('/ws/*', disturb(current));
  app.onError(answerRefusal(current));
  app.route('/', fileRoutes(current));
  app.route('/', textRoutes);
  app.route('/', updateRoutes(current));
  app.route('/', apiRoutes(current, endpoints));
  app.all('/api/*', () => {
    throw new Fault(404, 'nobody answers this; write its answer in server/<domain>/answers.ts');
  });
  app.post(`${hubPath}/negotiate`, (c) => {
    if (!platform.state.driverWithToken(bearerToken(c.req.header('Authorization')))) throw notLoggedIn();
    return c.json(platform.hub.negotiate());
  });
  app.route('/Html', pageRoutes(current));
  app.get('/face_recognition/faceVerification.html', (c) => {
    if (!platform.state.driverWithToken(c.req.query('token'))) throw notLoggedIn();
    return c.html(faceCheck);
  });
  app.route('/dev', devRoutes(platform));
  if (site) app.use(siteFiles(site));
  else app.get('/', (c) => c.redirect('/dev'));

  const second = secondAnswer(app.routes);
  if (second) {
    await platform.close();
    throw new Error(`${second} is answered twice.`);
  }

  server.listen(port, HERE);
  await once(server, 'listening');
  return platform;
}

/**
 * Finds an endpoint that has two answers. The first would silently win, and the author of the second would look for the
 * fault in the client.
 */
function secondAnswer(routes: Hono['routes']) {
  const names = routes.filter(({ method }) => method !== 'ALL').map(({ method, path }) => `${method} ${path}`);
  return names.find((name, index) => names.indexOf(name) < index);
}

const answerRefusal =
  (current: () => PlatformState): ErrorHandler =>
  (error, c) => {
    if (error instanceof Fault) current().noteFault(`${c.req.method} ${c.req.path}: ${error.message}`);
    if (!(error instanceof Refusal)) console.error(error);
    const refusal = error instanceof Refusal ? error : refused('服务器内部错误');
    if (refusal.status === 401) return c.body(null, 401);
    return c.json({ success: false, result: null, error: refusal.error }, refusal.status);
  };
