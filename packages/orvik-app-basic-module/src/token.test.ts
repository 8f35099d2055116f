import { ApiTokenService } from './ApiTokenService';
import { Failure } from './Failure';
import { TimeoutRetry } from './TimeoutRetry';

const stored = new Map<string, string>();
const storage = {
  getItem: async (key: string) => stored.get(key) ?? null,
  setItem: async (key: string, value: string) => void stored.set(key, value),
  removeItem: async (key: string) => void stored.delete(key),
};

beforeEach(() => {
  jest.useFakeTimers();
  ApiTokenService.connect(storage);
  ApiTokenService.setToken('mine');
});

test('a read that began before a login or log-out does not bring an old token back', async () => {
  const read = ApiTokenService.syncToken();
  ApiTokenService.setToken('newer');
  await read;
  expect(ApiTokenService.getToken()).toBe('newer');
  const another = ApiTokenService.syncToken();
  await Promise.all([ApiTokenService.removeToken(), another]);
  expect([ApiTokenService.getToken(), stored.size]).toEqual(['', 0]);
});

test.each([
  ['a log-out leaves the token of another tab', 'theirs', () => ApiTokenService.removeToken(), 'theirs'],
  ['a login that begins leaves it too', 'theirs', () => ApiTokenService.holdToken('new'), 'theirs'],
  ['a login that begins removes the own one', 'mine', () => ApiTokenService.holdToken('new'), undefined],
  [
    'a removal spares what is set after it',
    'mine',
    () => [ApiTokenService.removeToken(), ApiTokenService.setToken('new')],
    'new',
  ],
])('%s', async (_name, before, change, after) => {
  await jest.runAllTimersAsync();
  stored.set('Admin-Token', before);
  change();
  await jest.runAllTimersAsync();
  expect(stored.get('Admin-Token')).toBe(after);
});

test.each<[string, (() => Promise<string>)[], number | undefined, string]>([
  [
    'fails once, then works',
    [() => Promise.reject(new Failure('refused')), async () => 'record'],
    undefined,
    'record after 2',
  ],
  ['always fails', [() => Promise.reject(new Failure('refused'))], undefined, 'given up after 3'],
  ['always fails, with one more try', [() => Promise.reject(new Failure('unanswered'))], 1, 'given up after 2'],
  [
    'is refused with a reason',
    [() => Promise.reject(new Failure('invalid', '', [{ memberNames: [], errorMessage: '电子围栏' }]))],
    undefined,
    'given up after 1',
  ],
  [
    'throws before it begins',
    [
      () => {
        throw new Error('null');
      },
    ],
    undefined,
    'given up after 1',
  ],
  ['is no request', [() => undefined as never], undefined, 'given up after 1'],
])('a request that %s', async (_name, tries, retrytime, expected) => {
  let count = 0;
  const end = new Promise((resolve) => {
    TimeoutRetry.handleRetry({
      requestPromise: () => (tries[count++] ?? tries[tries.length - 1])?.() as Promise<string>,
      callback: (record) => resolve(`${record} after ${count}`),
      errorCallback: () => resolve(`given up after ${count}`),
      retrytime,
    });
  });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(await end).toBe(expected);
});

test('nobody asks again for a driver who has logged out', async () => {
  const requestPromise = jest.fn(() => Promise.reject(new Failure('refused')));
  const errorCallback = jest.fn();
  TimeoutRetry.handleRetry({ requestPromise, errorCallback });
  void ApiTokenService.removeToken();
  await jest.advanceTimersByTimeAsync(20_000);
  expect([requestPromise.mock.calls.length, errorCallback.mock.calls.length]).toEqual([1, 1]);
});
