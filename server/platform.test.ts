import { once } from 'node:events';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { WebSocket } from 'ws';
import type { PagedResult } from '@/model/api';
import { controller, of } from '@/net/endpoint';
import { FileServiceProxy } from '@/net/proxies/files';
import { type Platform, startPlatform } from '.';
import { answer, answerAnyone } from './answer';
import { hubPath } from './hub';
import { page, paging } from './lists';
import { given } from './needs';
import { refused } from './refusal';

const PHONE = '13800000001';

const Trial = controller('Trial', {
  ask: { verb: 'GET', params: ['id!', 'kind', 'key'] },
  send: { verb: 'POST', body: of<{ id: string; isNew: boolean }>() },
  list: { verb: 'GET', params: ['SkipCount', 'MaxResultCount'], result: of<PagedResult<number>>() },
  refuse: { verb: 'GET' },
  stumble: { verb: 'GET' },
  grab: { verb: 'GET' },
  forgotten: { verb: 'GET' },
});

const endpoints = answer(Trial)({
  ask: { needs: { id: given, kind: [0, 1] }, reply: ({ query }) => query },
  send: { needs: { id: given, isNew: false }, reply: ({ body }) => body },
  list: { needs: paging, reply: ({ query }) => page([1, 2, 3], query) },
  refuse: () => Promise.reject(refused('余额不足')),
  stumble: () => Promise.reject(new Error('no such record')),
  grab: ({ state, driver }) => state.later(20, () => state.hub.push(driver.phone, { method: 'Grabbed' })),
});

let platform: Platform;
let token: string;

beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  platform = await startPlatform({ endpoints });
  token = platform.state.openSession(platform.state.driverWithPhone(PHONE) as never);
});

afterEach(() => platform.close());

async function call(path: string, body?: object) {
  const response = await fetch(new URL(path, `${platform.url}/api/services/Trial/`), {
    method: body ? 'POST' : 'GET',
    headers: { Authorization: `Bearer ${token}`, isapp: 'true', 'Accept-Language': 'zh-CN' },
    body: JSON.stringify(body),
  });
  return { status: response.status, ...(await response.json()) };
}

test.each([
  ['GET /api/services/Trial/Grab', answerAnyone(Trial)({ grab: () => null })],
  [
    'GET /api/services/Auth/File/GetBankIconFile',
    answer(FileServiceProxy)({ getBankIconFile: { needs: {}, reply: () => null } }),
  ],
])('a second answer for %s stops the start', async (name, second) => {
  await expect(startPlatform({ endpoints: [...endpoints, ...second] })).rejects.toThrow(`${name} is answered twice.`);
});

test.each([
  ['Forgotten', undefined, 404, 'GET /api/services/Trial/Forgotten: nobody answers this'],
  ['Grab', {}, 404, 'POST /api/services/Trial/Grab: nobody answers this'],
  ['/api/unheardOf?token=secret', undefined, 404, 'GET /api/unheardOf: nobody answers this'],
  ['Ask', undefined, 400, 'GET /api/services/Trial/Ask: id is missing; kind is missing'],
  ['Ask?id=7&kind=2', undefined, 400, 'Ask: kind is "2", not 0 or 1'],
  ['Send', { id: null, isNew: true }, 400, 'Send: id is missing; isNew is true, not false'],
  ['Stumble', undefined, 500, 'Stumble: its answer threw Error: no such record'],
])('%s %j is refused, and is a fault until the next reset', async (path, body, status, fault) => {
  expect(await call(path, body)).toMatchObject({ status, success: false });
  expect(platform.faults).toEqual([expect.stringContaining(fault)]);
  platform.reset();
  expect(platform.faults).toEqual([]);
});

test.each([
  ['http://localhost:8081', 200],
  ['https://example.com', 403],
  ['http://localhost.example.com', 403],
  ['null', 403],
])('a page from %s gets %d', async (Origin, status) => {
  expect(await fetch(`${platform.url}/dev`, { headers: { Origin } })).toMatchObject({ status });
});

test('a page of another origin gets the headers that the guide demands of a platform, and no others', async () => {
  const Origin = 'http://localhost:8081';
  const corsOf = async (path: string, init: RequestInit) => {
    const { status, headers } = await fetch(platform.url + path, { headers: { Origin }, ...init });
    const cors = [...headers].filter(([name]) => name.startsWith('access-control'));
    return [status, Object.fromEntries(cors.map(([name, value]) => [name, value.toLowerCase().replaceAll(' ', '')]))];
  };
  const guide = readFileSync(join(__dirname, '../docs/release.md'), 'utf8').toLowerCase();
  const demanded = [...guide.matchAll(/add_header (access-control\S+) "?([^;"]+)"? always;/g)];
  const values = Object.fromEntries(demanded.map(([, name, value]) => [name, value?.replaceAll(' ', '')]));
  const inEachAnswer = {
    'access-control-allow-origin': Origin,
    'access-control-allow-credentials': 'true',
    'access-control-expose-headers': 'date',
  };
  expect(await corsOf('/api/anything', { method: 'OPTIONS' })).toEqual([204, { ...values, ...inEachAnswer }]);
  expect(await corsOf('/ws/hubs/app/negotiate', { method: 'POST' })).toEqual([401, inEachAnswer]);
});

test('a request with all that it needs is no fault, also when the driver is refused', async () => {
  expect((await call('Ask?id=7&kind=0')).result).toEqual({ id: '7', kind: '0', key: '' });
  expect((await call('Send', { id: '', isNew: false })).result).toEqual({ id: '', isNew: false });
  expect(await call('Refuse')).toMatchObject({ status: 500, error: { message: '余额不足' } });
  expect(platform.faults).toEqual([]);
});

test('a page of a list comes with the length of the whole', async () => {
  expect((await call('List?SkipCount=1&MaxResultCount=1')).result).toEqual({ items: [2], totalCount: 3 });
});

test('an answer can push to its driver later', async () => {
  const socket = new WebSocket(`${platform.url}${hubPath}?access_token=${token}`);
  await once(socket, 'open');
  socket.send('{"protocol":"json","version":1}\x1e');
  await once(socket, 'message');
  const pushed = once(socket, 'message');
  await call('Grab');
  expect(String(await pushed)).toContain('"method":"Grabbed"');
});

test.each(['reset', 'close'] as const)('nothing is done later after a %s', async (end) => {
  const { state } = platform;
  const action = jest.fn();
  state.later(10, action);
  await platform[end]();
  // An answer that was under way still has the old state.
  state.later(10, action);
  await sleep(50);
  expect(action).not.toHaveBeenCalled();
});

test('what throws later is a fault, and does not end the process', async () => {
  platform.state.later(0, () => JSON.parse('{'));
  await sleep(20);
  expect(platform.faults).toEqual([expect.stringContaining('SyntaxError')]);
});
