import { NetWorkStore } from 'orvik-app-basic-module';
import { HttpClient, type Outcome } from './HttpClient';

beforeEach(() => jest.useFakeTimers());

const never = () => new Promise<never>(() => {});

test.each<[string, () => Promise<unknown>, Outcome['kind']]>([
  ['no answer', never, 'timeout'],
  ['an answer whose body never comes', async () => ({ status: 200, text: never }), 'timeout'],
  ['a body that breaks off', async () => ({ status: 200, text: () => Promise.reject(new TypeError('lost')) }), 'lost'],
  ['a server out of reach of a browser', () => Promise.reject(new TypeError('Failed to fetch')), 'lost'],
  ['a server out of reach of a phone', () => Promise.reject(new Error('fetch failed: no route to host')), 'lost'],
  ['a body that breaks off on a phone', async () => ({ text: () => Promise.reject(new Error('reset')) }), 'lost'],
  ['a fault of ours with the answer', async () => ({ ok: true, headers: undefined }), 'error'],
])('%s ends the request within its time, and frees its connection', async (name, send, kind) => {
  const fetch = jest.fn((_url: string, _options: RequestInit) => send());
  globalThis.fetch = fetch as never;
  const outcome = new HttpClient().fetch(`https://p/${name}`);
  await jest.advanceTimersByTimeAsync(8000);
  expect((await outcome).kind).toBe(kind);
  expect(fetch.mock.lastCall?.[1].signal?.aborted).toBe(true);
});

test('a browser passes over its cache only for questions whose answers it might keep, or that hang', async () => {
  let rule: string | null = 'no-store, no-cache';
  const fetch = jest.fn(async (_url: string, _options: RequestInit) => ({
    ok: true,
    status: 200,
    headers: { get: () => rule },
    text: async () => '',
  }));
  globalThis.fetch = fetch as never;
  const modesOf = async (...requests: RequestInit[]) => {
    fetch.mockClear();
    await Promise.all(requests.map((request) => new HttpClient().fetch('https://p/list', request)));
    return fetch.mock.calls.map(([, { cache }]) => cache);
  };
  expect(await modesOf({ method: 'POST' })).toEqual([undefined]);
  expect(await modesOf({})).toEqual(['no-store']);
  // With another header it is another question.
  expect(await modesOf({}, { headers: { isapp: 'true' } })).toEqual([undefined, 'no-store']);
  rule = null;
  expect(await modesOf({})).toEqual([undefined]);
  expect(await modesOf({})).toEqual(['no-store']);
});

test('nothing is sent while the phone is offline', async () => {
  globalThis.fetch = jest.fn();
  NetWorkStore.updateConnectStatus(false);
  expect(await new HttpClient().fetch('https://p/offline')).toEqual({ kind: 'offline' });
  expect(globalThis.fetch).not.toHaveBeenCalled();
  NetWorkStore.updateConnectStatus(true);
});

test('an upload has its time anew whenever it moves on, and is broken off when it stands still', async () => {
  const line = { open() {}, send() {}, abort: jest.fn(), upload: { onprogress(_: object) {} } };
  globalThis.XMLHttpRequest = jest.fn(() => line) as never;
  const onEnd = jest.fn();
  void new HttpClient().fetch('https://p/UploadFile', { body: new FormData() }, { timeout: 30_000 }).then(onEnd);
  for (const loaded of [1, 2, 3]) {
    await jest.advanceTimersByTimeAsync(29_000);
    line.upload.onprogress({ loaded, total: 10 });
  }
  expect(onEnd).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(30_000);
  expect(onEnd).toHaveBeenCalledWith({ kind: 'timeout' });
  expect(line.abort).toHaveBeenCalled();
});
