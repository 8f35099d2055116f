import type { HttpBindings } from '@hono/node-server';
import { type Context, Hono } from 'hono';
import { type Controller, endpointPath } from '../src/net/endpoint';
import * as account from '../src/net/proxies/account';
import * as billing from '../src/net/proxies/billing';
import * as configuration from '../src/net/proxies/configuration';
import * as contacts from '../src/net/proxies/contacts';
import * as drivers from '../src/net/proxies/drivers';
import * as files from '../src/net/proxies/files';
import * as mall from '../src/net/proxies/mall';
import * as orders from '../src/net/proxies/orders';
import * as vehicles from '../src/net/proxies/vehicles';
import * as wallet from '../src/net/proxies/wallet';
import * as waybills from '../src/net/proxies/waybills';
import { answers } from './answers';
import { notLoggedIn, refused } from './refusal';
import { bearerToken, type PlatformState } from './state';

const controllers: Controller[] = [
  account,
  billing,
  configuration,
  contacts,
  drivers,
  files,
  mall,
  orders,
  vehicles,
  wallet,
  waybills,
].flatMap((group) => Object.values(group));

const known = new Set(
  controllers.flatMap((controller) =>
    Object.entries(controller.endpoints).map(([method, { verb }]) => `${verb} ${endpointPath(controller, method)}`),
  ),
);

const answered = new Map(answers.map((endpoint) => [`${endpoint.verb} ${endpoint.path}`, endpoint]));

/** The endpoints of the shared tables. */
export function apiRoutes(current: () => PlatformState) {
  const missing = new Set<string>();

  return new Hono<{ Bindings: HttpBindings }>().all('/api/*', async (c) => {
    const name = `${c.req.method} ${c.req.path}`;
    const endpoint = answered.get(name);
    if (!endpoint) {
      if (!known.has(name)) return c.notFound();
      if (!missing.has(name)) console.warn(`Nobody has written an answer for ${name} yet: it is null.`);
      missing.add(name);
      return c.json({ success: true, result: null });
    }

    const state = current();
    const token = bearerToken(c.req.header('Authorization')) ?? '';
    const driver = state.driverWithToken(token);
    if (endpoint.needsLogin && !driver) throw notLoggedIn();
    // Only answers that need no login are asked without a driver, and their type has none.
    const call = {
      state,
      origin: new URL(c.req.url).origin,
      token,
      driver: driver as NonNullable<typeof driver>,
      ...(await readRequest(c)),
    };
    return c.json({ success: true, result: (await endpoint.answer(call)) ?? null });
  });
}

async function readRequest({ req }: Context) {
  const query = Object.fromEntries(Object.entries(req.queries()).map(([name, values]) => [name, values.join(',')]));
  if (req.header('Content-Type')?.startsWith('multipart/')) {
    return { query, parts: await req.parseBody(), body: undefined };
  }
  return { query, parts: {}, body: parseJson(await req.text()) };
}

function parseJson(text: string) {
  try {
    return text ? JSON.parse(text) : {};
  } catch {
    throw refused('请求内容不是有效的JSON');
  }
}
