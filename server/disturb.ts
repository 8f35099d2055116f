import { setTimeout as sleep } from 'node:timers/promises';
import type { HttpBindings } from '@hono/node-server';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import type { Context, MiddlewareHandler } from 'hono';
import { invalid, notLoggedIn, refused } from './refusal';
import type { PlatformState } from './state';
import type { SwitchAnswer } from './switches';

type Env = { Bindings: HttpBindings };

/** Notes each request and does to it what a switch for its path says. */
export const disturb =
  (current: () => PlatformState): MiddlewareHandler<Env> =>
  async (c, next) => {
    const { outgoing } = c.env;
    const request = current().logRequest(c.req.method, c.req.path);
    outgoing.on('finish', () => {
      request.status = outgoing.statusCode;
    });

    const { wait = 0, answer } = current().switches.take(c.req.path) ?? {};
    // A long wait must not keep a closed platform's process alive.
    const beLate = () => sleep(wait, undefined, { ref: false });
    if (answer) {
      await beLate();
      return disturbedAnswer(c, answer);
    }
    // The request is handled at once, and only its response is late: by then the driver may have logged out.
    await next();
    await beLate();
  };

function disturbedAnswer(c: Context<Env>, answer: SwitchAnswer): Response | Promise<Response> {
  switch (answer) {
    case 400:
      throw invalid('', '提交的内容有误');
    case 401:
      throw notLoggedIn();
    case 500:
      throw refused('服务器内部错误');
    case 997:
      // A `Response` refuses this status, so it is written directly.
      c.env.outgoing.writeHead(997, Object.fromEntries(c.res.headers)).end();
      return RESPONSE_ALREADY_SENT;
    case 'html':
      return c.html('<!doctype html><title>Wi-Fi</title><p>Please log in to this network.</p>');
    case 'empty':
      return c.body(null);
    case 'half':
      c.env.outgoing.writeHead(200, Object.fromEntries(c.res.headers)).write('{"success":true,');
      return RESPONSE_ALREADY_SENT;
    case 'nothing':
      return new Promise(() => {});
    default:
      return c.json(answer.json, answer.status);
  }
}
