import { Platform } from 'react-native';
import type { Locators } from '@/platform/position';

const point = { longitude: 117.07, latitude: 36.66 };
const fresh = { isFresh: true, tag: 'loading' };
const anyKnown = { isFresh: false, tag: 'other' };

const after =
  <Result>(delay: number, result: Result) =>
  () =>
    new Promise<Result>((resolve) => setTimeout(resolve, delay, result));

/** A client that has just started on a phone which allows positioning, unless `location` says otherwise. */
function start({ location = {}, modules = {} }) {
  jest.resetModules();
  jest.useFakeTimers();
  Object.assign(require('react-native').NativeModules, modules);
  jest.doMock('expo-location', () => ({
    Accuracy: { High: 4, Balanced: 3 },
    getForegroundPermissionsAsync: async () => ({ granted: true }),
    getLastKnownPositionAsync: async () => ({ coords: { longitude: 116, latitude: 39 } }),
    getCurrentPositionAsync: async () => ({ coords: point }),
    reverseGeocodeAsync: async () => [{ region: null, city: '北京市', name: '长安街1号' }],
    ...location,
  }));
  return require('@/platform/position').locators as Locators;
}

async function timed(request: Promise<object>) {
  const asked = Date.now();
  const answer = request.catch((reason) => ({ reason })).then((fix) => ({ ...fix, waited: Date.now() - asked }));
  await jest.runAllTimersAsync();
  return answer;
}

const silent = () => new Promise(() => {});

test.each([
  ['a list takes the last position', anyKnown, {}, { longitude: 116, waited: 0 }],
  ['a list gets a new one where there is none', anyKnown, { getLastKnownPositionAsync: async () => null }, point],
  ['a post gets a new one, with its address', fresh, {}, { ...point, province: '北京市', address: '长安街1号' }],
  ['an address may fail', fresh, { reverseGeocodeAsync: () => Promise.reject(new Error()) }, point],
  ['an address may never come', fresh, { reverseGeocodeAsync: silent }, { ...point, waited: 1000 }],
  [
    'a late position does not wait for its address',
    fresh,
    { getCurrentPositionAsync: after(4300, { coords: point }), reverseGeocodeAsync: silent },
    { ...point, waited: 4500 },
  ],
  [
    'in a hall an iPhone would search for a precise one until the post has gone',
    fresh,
    { getCurrentPositionAsync: ({ accuracy = 0 }) => after(accuracy > 3 ? 10_000 : 300, { coords: point })() },
    { ...point, waited: 3300 },
  ],
])('%s', async (_, wish, location, fix) => {
  expect(await timed(start({ location }).device(wish))).toMatchObject(fix);
});

test("Android's own sources serve where the build has our module, and Google's services are left alone", async () => {
  const fix = { longitude: 118, latitude: 36, accuracy: 9 };
  const { modules } = globalThis.expo;
  modules.Positions = {
    sources: async () => ['gps'],
    lastKnown: async () => ({ ...fix, longitude: 116, age: 61_000 }),
    next: after(500, { ...fix, age: 0 }),
  };
  const enableNetworkProviderAsync = jest.fn(silent);
  const { device } = start({ location: { enableNetworkProviderAsync, getCurrentPositionAsync: silent } });
  delete modules.Positions;
  // The last one is too old for a list.
  for (const wish of [anyKnown, fresh])
    expect(await timed(device(wish))).toMatchObject({ longitude: 118, waited: 500 });
  expect(enableNetworkProviderAsync).not.toHaveBeenCalled();
});

test('a driver who turns positioning on when he is asked need not press again', async () => {
  const { modules } = globalThis.expo;
  const sources: string[] = [];
  modules.Positions = { sources: async () => sources, next: after(500, { ...point, accuracy: 9 }) };
  const turnOn = () => after(2000, null)().then(() => sources.push('gps'));
  const { device } = start({ location: { enableNetworkProviderAsync: turnOn } });
  delete modules.Positions;
  expect(await timed(device(fresh))).toMatchObject({ ...point, waited: 2500 });
});

test('the position is not asked for while the phone asks something else', async () => {
  const requestForegroundPermissionsAsync = jest.fn(async () => ({ granted: true }));
  const getForegroundPermissionsAsync = async () => ({ granted: false, canAskAgain: true });
  const { device } = start({ location: { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } });
  void require('@/platform/phoneQuestions').phoneQuestions.addRequest(after(3000, true));
  expect(await timed(device(fresh))).toMatchObject({ ...point, waited: 3000 });
});

test('a driver who allows a rough position is asked once for the precise one, when he posts', async () => {
  const accuracy = Platform.OS === 'ios' ? { ios: { accuracy: 'reduced' } } : { android: { accuracy: 'coarse' } };
  const rough = { granted: true, ...accuracy };
  const ask = jest.fn(after(100, rough));
  const location = { getForegroundPermissionsAsync: async () => rough, requestForegroundPermissionsAsync: ask };
  const locators = start({ location });
  await timed(locators.device(anyKnown));
  expect(ask).not.toHaveBeenCalled();
  const both = [locators.device(fresh), locators.device(fresh)].map(timed);
  for (const post of await Promise.all(both)) expect(post).toMatchObject({ ...point, waited: 100 });
  expect(await timed(locators.device(fresh))).toMatchObject({ ...point, waited: 0 });
  expect(ask).toHaveBeenCalledTimes(1);
  expect(locators.isRough).toBe(true);
});

test('a driver who allows it "only this time" is asked by the lists of the next time, too', async () => {
  const getForegroundPermissionsAsync = async () => ({ granted: false, canAskAgain: true });
  const ask = jest.fn(async () => ({ granted: true }));
  const { device } = start({ location: { getForegroundPermissionsAsync, requestForegroundPermissionsAsync: ask } });
  for (const times of [1, 2]) {
    expect(await timed(device(anyKnown))).toMatchObject({ longitude: 116 });
    expect(ask).toHaveBeenCalledTimes(times);
  }
});

describe('a driver who does not allow positioning', () => {
  function refusing(canAskAgain: boolean) {
    const ask = jest.fn(after(4000, { granted: false }));
    const getForegroundPermissionsAsync = async () => ({ granted: false, canAskAgain });
    return { ask, ...start({ location: { getForegroundPermissionsAsync, requestForegroundPermissionsAsync: ask } }) };
  }

  test('is asked once for all the attempts that wait, and again only for what is posted', async () => {
    const { device, ask } = refusing(true);
    const attempts = await Promise.all([timed(device(anyKnown)), timed(device(anyKnown))]);
    expect(attempts).toMatchObject([{ reason: 'refused' }, { reason: 'refused' }]);
    expect(await timed(device(anyKnown))).toEqual({ reason: 'refused', waited: 0 });
    expect(ask).toHaveBeenCalledTimes(1);
    await timed(device(fresh));
    expect(ask).toHaveBeenCalledTimes(2);
  });

  test('is waited for a minute when the phone loses his answer, and not asked again', async () => {
    const requestForegroundPermissionsAsync = jest.fn(silent);
    const getForegroundPermissionsAsync = async () => ({ granted: false, canAskAgain: true });
    const { device } = start({ location: { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } });
    for (const waited of [60_000, 0]) expect(await timed(device(fresh))).toEqual({ reason: 'refused', waited });
    expect(requestForegroundPermissionsAsync).toHaveBeenCalledTimes(1);
  });

  test('is asked for a post once a run when he has said so for good, or only tapped the question away', async () => {
    const { device, ask } = refusing(false);
    for (const wish of [anyKnown, fresh, fresh, anyKnown]) await timed(device(wish));
    expect(ask).toHaveBeenCalledTimes(1);
  });
});

test("the vendor's module for fresh positions is asked and understood in this phone's way", async () => {
  const isIOS = Platform.OS === 'ios';
  const fix = { ...point, province: '山东省', adcode: '370102' };
  const list = [117.07, 36.66, '中国', '山东省', '济南市', '历下区', '经十路', '经十路1号', '370102'];
  const startLocation = jest.fn(async () => (isIOS ? list : fix));
  const { baidu } = start({ modules: { LocationMethod: {}, CurrentLocationMethod: { startLocation } } });
  expect(await baidu?.(fresh)).toMatchObject(fix);
  expect(startLocation.mock.calls).toEqual([isIOS ? [] : ['loading']]);
});

test("the other vendor's division code has another name", async () => {
  const getCurrentPosition = (answer: (fix: object) => void) => answer({ location: { ...point, adCode: '370102' } });
  const { gaode } = start({ modules: { GaoDeModule: { getCurrentPosition } } });
  expect(await gaode?.(fresh)).toMatchObject({ ...point, adcode: '370102' });
});
