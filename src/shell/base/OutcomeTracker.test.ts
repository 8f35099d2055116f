import { Failure } from 'orvik-app-basic-module';
import { OutcomeTracker } from './OutcomeTracker';
import { session } from './session';

beforeEach(() => jest.useFakeTimers());

interface Case {
  /** By the number of the asking. */
  answer?: (asking: number) => Promise<string | undefined>;
  pushAt?: number;
  logOutAt?: number;
  interval?: number;
}

const late = (result: string) => new Promise<string>((resolve) => setTimeout(resolve, 1500, result));

test.each<[string, Case, told: string[], askings: number, end: number]>([
  ['by a push', { pushAt: 1500 }, ['pushed at 1500'], 1, 1500],
  ['by a push that overtakes the answer', { pushAt: 0 }, ['pushed at 0'], 0, 0],
  ['by asking', { answer: async (asking) => (asking === 2 ? 'asked' : undefined) }, ['asked at 2000'], 2, 2000],
  ['by slow askings and a push', { answer: () => late('asked'), pushAt: 2600 }, ['asked at 2500'], 2, 2500],
  ['by neither', { answer: () => Promise.reject(new Failure('refused')) }, ['unknown at 3000'], 3, 3000],
  ['by a push after the deadline', { pushAt: 4000 }, ['unknown at 3000', 'pushed at 4000'], 3, 3000],
  [
    'by the one asking at the deadline',
    { answer: () => late('asked'), interval: undefined },
    ['asked at 4500'],
    1,
    4500,
  ],
  ['after a log-out', { answer: () => late('asked'), logOutAt: 1200, pushAt: 1500 }, [], 1, 2000],
])('an outcome that comes %s', async (_name, { answer, pushAt, logOutAt, ...timing }, expected, askings, end) => {
  const told: string[] = [];
  const startedAt = Date.now();
  const tell = (what: string) => told.push(`${what} at ${Date.now() - startedAt}`);
  let asked = 0;
  const ask = async () => {
    asked++;
    return answer?.(asked);
  };
  const tracker = new OutcomeTracker({
    ask,
    interval: 1000,
    deadline: 3000,
    ...timing,
    onResult: tell,
    onUnknown: () => tell('unknown'),
  });
  if (pushAt === 0) tracker.settle('pushed');
  let endedAt: number | undefined;
  void tracker.start().then(() => {
    endedAt = Date.now() - startedAt;
  });
  if (pushAt) setTimeout(() => tracker.settle('pushed'), pushAt);
  if (logOutAt) setTimeout(() => session.end(), logOutAt);
  await jest.advanceTimersByTimeAsync(60_000);
  expect([told, asked, endedAt]).toEqual([expected, askings, end]);
});
