import { BugsnagHelper, Failure, Toast } from 'orvik-app-basic-module';
import { RequestQueue } from '@/net/RequestQueue';
import { AuthApi } from '@/net/services';
import { RecordLoader } from './background';
import { NeededRecord } from './NeededRecord';
import { session } from './session';

const HOUR = 3_600_000;
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

/** What the platform holds; without it the platform is out of order. */
let held: string | undefined;
let delay = 0;
const platform = jest.fn(async () => {
  const [status, body] = held ? [200, { success: true, result: held }] : [500, { error: { message: 'broken' } }];
  await new Promise((resolve) => setTimeout(resolve, delay));
  return { status, text: async () => JSON.stringify(body) };
});
const request = () => AuthApi.getLoginService().getLoginArea();

function watch(send: () => Promise<unknown> = request, isPublic = false) {
  const applied: unknown[] = [];
  return { applied, loader: new RecordLoader(send, (record) => applied.push(record), { isPublic }) };
}

const { loader: other } = watch();

function behindQueue() {
  void RequestQueue.addRequest(async () => {});
  return RequestQueue.addRequest(request);
}

beforeAll(() => jest.useFakeTimers());

beforeEach(async () => {
  session.begin('token');
  await pass(HOUR);
  jest.clearAllMocks();
  globalThis.fetch = platform as never;
  held = undefined;
  delay = 0;
});

test.each([
  ['right after the answer', 10, 50],
  ['while a slow answer is on its way', 2000, 500],
])('asks that come %s get one more request, whose answer is the last word', async (_name, slowness, later) => {
  const { loader, applied } = watch();
  [held, delay] = ['old', slowness];
  void loader.load();
  await pass(later);
  [held, delay] = ['new', 0];
  const asks = Promise.all([loader.load(), loader.load()]);
  await pass(3000);
  expect([applied, await asks]).toEqual([
    ['old', 'new'],
    [true, true],
  ]);
});

test.each([
  ['a queue', 9, 1, behindQueue],
  ['another step', 9, 1, () => session.during(Promise.resolve()).then(request)],
  // Both loaders retry by themselves.
  ['another loader', 17, 0, () => other.load({ isQuiet: true }).then(() => Promise.reject(new Failure('refused')))],
])(
  'behind %s a platform that refuses costs %d requests, and %d message and report',
  async (_, requests, heard, send) => {
    const [told, reported] = [jest.spyOn(Toast, 'fail'), jest.spyOn(BugsnagHelper, 'notify')];
    void watch(send).loader.load();
    await pass(24 * HOUR);
    expect([platform, told, reported].map(({ mock }) => mock.calls.length)).toEqual([requests, heard, heard]);
  },
);

test('a page that asks again while a slow answer is on its way shows the newer one', async () => {
  const record = new NeededRecord(request);
  [held, delay] = ['being paid', 2000];
  record.load();
  await pass(500);
  held = 'paid';
  record.load();
  await pass(5000);
  expect(record.value).toBe('paid');
});

test.each([
  ['together with quiet tries, as at a tab press, fails as quietly', 0, 1],
  ['while a quiet try is on its way hears of a failure', 1000, 2],
])('whoever asks %s', async (_name, later, messages) => {
  const told = jest.spyOn(Toast, 'fail');
  const { loader } = watch();
  void loader.load();
  await pass(1000);
  delay = 2000;
  RecordLoader.retryMissing();
  if (later) await pass(later);
  void loader.load({ isQuiet: true });
  void loader.load();
  await pass(HOUR);
  expect(told).toHaveBeenCalledTimes(messages);
});

test('why a record that is demanded has not come, only its caller tells', async () => {
  const told = jest.spyOn(Toast, 'fail');
  const failure = watch().loader.loadOrThrow().catch(Failure.of);
  await pass(HOUR);
  expect(told).not.toHaveBeenCalled();
  Failure.tell(await failure);
  expect(told.mock.calls).toEqual([['broken']]);
});

test('catching up is one more try or a new round of them, and leaves alone what has come', async () => {
  const { loader, applied } = watch();
  const requestsAfter = async (step: () => unknown) => {
    platform.mockClear();
    step();
    await pass(HOUR);
    return platform.mock.calls.length;
  };
  await requestsAfter(() => loader.load());
  expect(await requestsAfter(() => RecordLoader.retryMissing())).toBe(1);
  expect(await requestsAfter(() => RecordLoader.retryMissing({ anew: true }))).toBe(9);
  held = 'record';
  await requestsAfter(() => RecordLoader.retryMissing());
  expect([applied, await requestsAfter(() => RecordLoader.retryMissing({ anew: true }))]).toEqual([['record'], 0]);
});

test.each([
  ["a driver's answer on its way, and the ask behind it", false, 'record', 2, [], 1],
  ["a driver's further tries", false, undefined, 1, [], 1],
  ['nothing that is public', true, undefined, 1, ['later'], 2],
])('a log-out drops %s', async (_name, isPublic, first, asks, expected, requests) => {
  const { loader, applied } = watch(request, isPublic);
  [held, delay] = [first, first ? 2000 : 0];
  for (let ask = 0; ask < asks; ask++) void loader.load();
  await pass(1000);
  session.end();
  held = 'later';
  await pass(HOUR);
  RecordLoader.retryMissing();
  expect([applied, platform.mock.calls.length]).toEqual([expected, requests]);
});
