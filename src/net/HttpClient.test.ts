import { NetWorkStore } from 'orvik-app-basic-module';
import { HttpClient } from './HttpClient';
import { RequestFilter } from './RequestFilter';

beforeEach(() => jest.useFakeTimers());

test.each([
  [
    'the same address at 0, 200, 300 and 350 ms',
    'https://p/Auth/GetUserInfo',
    [0, 200, 300, 350],
    [true, false, false, true],
  ],
  ['a list', 'https://p/Bill/GetList', [0, 10, 20], [true, true, true]],
  ['the oil card', 'https://p/Bill/GetMyOilCard', [0, 5000, 20_001], [true, false, true]],
])('of %s the repeats are held back', (_name, url, times, passed) => {
  let now = 0;
  const results = times.map((time) => {
    jest.advanceTimersByTime(time - now);
    now = time;
    return RequestFilter.filterRepeatUrl(url);
  });
  expect(results).toEqual(passed);
});

test('the oil card can be asked for again at once after an answer', () => {
  const url = 'https://p/other/GetMyOilCard';
  expect(RequestFilter.filterRepeatUrl(url)).toBe(true);
  RequestFilter.releaseRepeatUrlTime(url);
  expect(RequestFilter.filterRepeatUrl(url)).toBe(true);
});

test('a request ends in one way, whatever happens', async () => {
  const client = new HttpClient();
  globalThis.fetch = jest.fn(() => new Promise<Response>(() => {}));
  const slow = client.fetch('https://p/slow');
  await jest.advanceTimersByTimeAsync(8000);
  expect(await slow).toEqual({ kind: 'timeout' });
  globalThis.fetch = jest.fn(() => Promise.reject(new TypeError('Failed to fetch')));
  expect(await client.fetch('https://p/unreachable')).toEqual({ kind: 'offline' });
  NetWorkStore.updateConnectStatus(false);
  expect(await client.fetch('https://p/offline')).toEqual({ kind: 'offline' });
  expect(globalThis.fetch).toHaveBeenCalledTimes(1);
  NetWorkStore.updateConnectStatus(true);
});
