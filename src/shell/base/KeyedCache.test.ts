import { Failure } from 'orvik-app-basic-module';
import { KeyedCache } from './KeyedCache';
import { session } from './session';

beforeEach(() => jest.useFakeTimers());

const key = { driver: 'a', search: '' };

test.each<[string, (cache: KeyedCache<string>) => unknown, string]>([
  ['a moment later', () => jest.advanceTimersByTime(9999), 'old'],
  ['after its lifetime', () => jest.advanceTimersByTime(10_000), 'new'],
  ['after the phone has slept', () => jest.setSystemTime(Date.now() + 10_000), 'new'],
  ['after the clock was set back', () => jest.setSystemTime(Date.now() - 10_000), 'new'],
  ['after another key was asked for', (cache) => cache.get({ ...key, driver: 'b' }, async () => 'other'), 'old'],
  ['once forgotten', (cache) => cache.clear(), 'new'],
  ['by the next driver', () => session.end(), 'new'],
])('an answer that is asked for again %s', async (_name, meanwhile, expected) => {
  const cache = new KeyedCache<string>(10_000);
  await cache.get(key, async () => 'old');
  await meanwhile(cache);
  expect(await cache.get({ ...key }, async () => 'new')).toBe(expected);
});

test('a running request is joined, and its failure is not remembered', async () => {
  const cache = new KeyedCache<string>(10_000);
  const request = jest.fn().mockRejectedValueOnce(new Failure('refused')).mockResolvedValue('second');
  const ends = await Promise.allSettled([cache.get(key, request), cache.get(key, request)]);
  expect(ends.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  expect(await cache.get(key, request)).toBe('second');
});

test('a late answer does not take the place of a newer one', async () => {
  const cache = new KeyedCache<string>(10_000);
  void cache.get(key, () => new Promise((resolve) => setTimeout(resolve, 500, 'late')));
  cache.clear();
  await cache.get(key, async () => 'newer');
  await jest.advanceTimersByTimeAsync(500);
  expect(await cache.get(key, async () => 'third')).toBe('newer');
});
