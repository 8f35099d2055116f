import type { Fix, Locators, Wish } from '@/platform/position';

const TOO_LATE = '定位失败，请重新刷新!';
const beijing = { longitude: 116.404, latitude: 39.915 };
const named = { province: '北京市', adcode: '110101' };

const never = () => new Promise<Fix>(() => {});
const after = (delay: number) => () => new Promise<Fix>((resolve) => setTimeout(resolve, delay, beijing));

/** A client that has just started with these sources of positions. */
function start(sources: Partial<Locators>, { mapChannel = 'native', isAgreed = true } = {}) {
  jest.resetModules();
  jest.useFakeTimers();
  Object.assign(require('@/platform/position').locators, sources);
  require('@/utils/appProfile').ChannelConfig.mapChannel = mapChannel;
  if (isAgreed) require('@/platform/consent').consent.grant();
  const told = jest.spyOn(require('orvik-app-basic-module').Toast, 'fail').mockImplementation();
  return { ...(require('./ThreeRetry') as typeof import('./ThreeRetry')), told };
}

async function timed<Result>(request: Promise<Result>) {
  const asked = Date.now();
  const answer = request.then((place) => ({ ...place, waited: Date.now() - asked }));
  await jest.runAllTimersAsync();
  return answer;
}

test('before the driver has agreed the phone is not asked', async () => {
  const device = jest.fn(never);
  const { ThreeRetry } = start({ device }, { isAgreed: false });
  await Promise.all([ThreeRetry.locationRetry(), ThreeRetry.knownPosition(), ThreeRetry.notPrecisePositioning()]);
  expect(device).not.toHaveBeenCalled();
});

const failing = () => Promise.reject(new Error());

test.each([
  ['answers soon', 'locationRetry', [after(200)], 200, true],
  ['never answers', 'locationRetry', [never, never, never], 1000, false],
  ['is refused', 'locationRetry', [() => Promise.reject('refused')], 0, false],
  ['answers too late', 'notPrecisePositioning', [after(5500)], 5000, false],
  ['fails', 'notPrecisePositioning', [failing], 0, false],
] as const)('a phone that %s to %s', async (name, request, attempts, waited, isFound) => {
  const device = jest.fn();
  for (const attempt of attempts) device.mockImplementationOnce(attempt);
  const { ThreeRetry, told } = start({ device });
  const answer = await timed(ThreeRetry[request]());
  expect([answer.waited, answer.longitude]).toEqual([waited, isFound ? beijing.longitude : undefined]);
  expect(device).toHaveBeenCalledTimes(attempts.length);
  expect(told.mock.calls).toEqual(name === 'never answers' ? [[TOO_LATE]] : []);
});

test('what is posted has a new position, whatever the phone still knows', async () => {
  const device = jest.fn(async ({ isFresh }: Wish) => (isFresh ? { longitude: 117, latitude: 36 } : beijing));
  const { ThreeRetry } = start({ device });
  await ThreeRetry.knownPosition();
  expect((await ThreeRetry.notPrecisePositioning()).longitude).toBe(117);
});

test('a second request does not silence the first', async () => {
  const { ThreeRetry } = start({ device: never });
  const both = Promise.all([ThreeRetry.notPrecisePositioning(), ThreeRetry.notPrecisePositioning()]);
  expect((await timed(both)).waited).toBe(5000);
});

test('while the phone asks the driver, no time runs out', async () => {
  const { ThreeRetry } = start({ device: after(12_000) });
  const { locators }: { locators: Locators } = require('@/platform/position');
  locators.question = after(8000)().then(() => delete locators.question);
  expect(await timed(ThreeRetry.notPrecisePositioning())).toMatchObject({ ...beijing, waited: 12_000 });
});

test('lists wait a second for the first search only, and get the position that comes later', async () => {
  const device = jest.fn(never).mockImplementationOnce(failing).mockImplementationOnce(after(200));
  const { ThreeRetry, told } = start({ device });
  expect(await timed(Promise.all([ThreeRetry.knownPosition(), ThreeRetry.knownPosition()]))).toMatchObject({
    0: { province: '' },
    waited: 1000,
  });
  expect(await timed(ThreeRetry.knownPosition())).toMatchObject({ waited: 0, ...beijing });
  expect(told).not.toHaveBeenCalled();
});

test('the first list takes a position of today, and those after the second a newer one', async () => {
  const device = jest.fn(async ({ maxAge }: Wish) => (maxAge ? beijing : { longitude: 117, latitude: 36 }));
  const { ThreeRetry } = start({ device });
  const longitudes = [];
  for (let list = 0; list < 4; list++) longitudes.push((await timed(ThreeRetry.knownPosition())).longitude);
  expect(longitudes).toEqual([beijing.longitude, beijing.longitude, 117, 117]);
  expect(device).toHaveBeenCalledTimes(2);
});

test.each([
  [9, 0, 'finds him soon', after(300), beijing.longitude],
  [11, 300, 'finds him soon', after(300), 117],
  [11, 1000, 'does not find him', never, beijing.longitude],
  // The phone's clock was set back.
  [-60, 300, 'finds him soon', after(300), 117],
])('%i minutes after the last position a list waits %i ms on a phone that %s', async (...row) => {
  const [minutes, waited, _name, answer, longitude] = row;
  const device = jest.fn(async () => beijing);
  const { ThreeRetry } = start({ device });
  await ThreeRetry.knownPosition();
  jest.setSystemTime(Date.now() + minutes * 60_000);
  device.mockImplementationOnce(() => answer().then((fix) => ({ ...fix, longitude: 117 })) as never);
  expect(await timed(ThreeRetry.knownPosition())).toMatchObject({ waited, longitude });
});

test('a driver who allows only a rough position learns once why he may be refused', async () => {
  const { ThreeRetry } = start({ device: after(100), isRough: true });
  const tell = jest.spyOn(require('@/shell/modals/pushAlerts'), 'showPushModal').mockImplementation();
  for (let post = 0; post < 2; post++) await timed(ThreeRetry.notPrecisePositioning());
  expect(tell.mock.calls).toEqual([[expect.stringContaining('精确位置')]]);
});

test('a driver who has gone on to another page does not hear that the lists have no position', async () => {
  const { ThreeRetry, told } = start({ device: never });
  jest.spyOn(require('@/shell/base/Actions').Actions, 'depth', 'get').mockReturnValue(1);
  await timed(ThreeRetry.knownPosition());
  expect(told).not.toHaveBeenCalled();
});

test.each([
  ['as it is', 'baidu', 'baidu', { ...named, longitude: '116.404', latitude: '39.915' }, [116.404, 39.915, '北京市']],
  ['without a fix', 'baidu', 'baidu', { ...named, longitude: '4.9E-324', latitude: 5e-324 }, [null, null, '北京市']],
  ['without a province', 'baidu', 'baidu', beijing, [null, null, '']],
  ['converted once', 'gaode', 'gaode', { ...named, ...beijing }, [116.4104, 39.9213, '北京市']],
  ['converted twice', 'baidu', 'device', beijing, [116.4166, 39.9227, '']],
  ['of an unknown channel', 'other', 'device', beijing, [116.404, 39.915, '']],
])('a position %s', async (_name, mapChannel, source, fix, expected) => {
  const { ThreeRetry } = start({ [source]: async () => fix }, { mapChannel });
  const { longitude, latitude, province } = await ThreeRetry.notPrecisePositioning();
  const rounded = [longitude, latitude].map((degrees) => (degrees === undefined ? null : Number(degrees.toFixed(4))));
  expect([...rounded, province]).toEqual(expected);
});
