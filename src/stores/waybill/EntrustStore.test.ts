import { Failure } from 'orvik-app-basic-module';
import type { PagedRequest } from 'orvik-app-basic-module/list';
import { BillReview } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import { session } from '@/shell/base/session';
import { unknownPlace } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { EntrustStore, type GoodsFilter } from './EntrustStore';

const firstPage: PagedRequest<GoodsFilter> = {
  startTime: '2026-01-01',
  endTime: '2026-02-01',
  isManualOperation: false,
  skipCount: 0,
  maxResultCount: 10,
  filter: { sourceType: 'none' },
};

const ask = (changes?: Partial<typeof firstPage>) => EntrustStore.scramble({ ...firstPage, ...changes });

const drive = (position: object) =>
  jest.spyOn(ThreeRetry, 'knownPosition').mockResolvedValue({ ...unknownPlace, ...position });

let platform: jest.SpyInstance;

beforeEach(() => {
  jest.useFakeTimers();
  EntrustStore.clearCache();
  drive({});
  let answers = 0;
  platform = jest
    .spyOn(BillReview.getScrambleService(), 'getScrambleList')
    .mockImplementation(async () => ({ items: [{ id: String(++answers) }] }));
});

test.each<[string, isRemembered: boolean, () => unknown]>([
  ['nine seconds', true, () => jest.advanceTimersByTime(9000)],
  ['ten seconds', false, () => jest.advanceTimersByTime(10_000)],
  ['a pull', false, () => ask({ isManualOperation: true })],
  ['a search', false, () => ask({ filter: { sourceType: 'none', key: '煤' } })],
  ['a further page', false, () => ask({ skipCount: 10 })],
  ['a changed waybill', false, () => AppEventEmitter.emit('PerformTasks')],
  ['a drive to another place', false, () => drive({ longitude: 118.2, latitude: 39.6 })],
  ["another driver's login", false, () => session.begin('other')],
])('after %s the first page is remembered: %s', async (_name, isRemembered, meanwhile) => {
  const first = await ask();
  await meanwhile();
  expect((await ask()) === first).toBe(isRemembered);
});

test.each([{ filter: { sourceType: 'normal' } }, { startTime: '2025-12-01' }] as const)(
  'a list with %j is not given the page of another',
  async (changes) => {
    expect(await ask()).not.toEqual(await ask(changes));
  },
);

test('a failure is not remembered', async () => {
  const failure = new Failure('refused');
  platform.mockRejectedValueOnce(failure);
  await expect(ask()).rejects.toBe(failure);
  expect((await ask()).items).toHaveLength(1);
});
