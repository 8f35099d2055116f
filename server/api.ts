import { type Context, Hono } from 'hono';
import type { AnsweredEndpoint } from './answer';
import { demand, given } from './needs';
import { Fault, notLoggedIn, Refusal, refused } from './refusal';
import { bearerToken, type PlatformState } from './state';

/** The endpoints of the shared tables. */
export function apiRoutes(current: () => PlatformState, endpoints: readonly AnsweredEndpoint[]) {
  const routes = new Hono();
  for (const endpoint of endpoints) {
    routes.on(endpoint.verb, endpoint.path, async (c) => {
      return c.json({ success: true, result: await ask(endpoint, c, current()) });
    });
  }
  return routes;
}

async function ask({ needsLogin, params = [], needs, reply }: AnsweredEndpoint, c: Context, state: PlatformState) {
  const token = bearerToken(c.req.header('Authorization')) ?? '';
  const driver = state.driverWithToken(token);
  if (needsLogin && !driver) throw notLoggedIn();

  demand(c.req.header(), { isapp: true, 'accept-language': given });
  const { query, parts, body } = await readRequest(c);
  demand(params.length > 0 ? query : { ...parts, ...body }, needs);
  const unsent = Object.fromEntries(params.map((param) => [param.replace('!', ''), '']));
  const call = { state, origin: new URL(c.req.url).origin, token, query: { ...unsent, ...query }, parts, body };
  try {
    // Without a driver only endpoints that need no login get here, and their type expects none.
    return (await reply({ ...call, driver: driver as NonNullable<typeof driver> })) ?? null;
  } catch (error) {
    throw error instanceof Refusal ? error : new Fault(500, `its answer threw ${(error as Error).stack}`);
  }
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
