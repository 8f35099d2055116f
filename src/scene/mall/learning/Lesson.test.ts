import { Failure, Toast } from 'orvik-app-basic-module';
import { session } from '@/shell/base/session';
import { Lesson } from './Lesson';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function lessonFrom(resumeAt: number, delay = 0) {
  const sent: number[] = [];
  const seek = jest.fn();
  const lesson = new Lesson(resumeAt, (seconds) => {
    sent.push(seconds);
    return delay ? new Promise((resolve) => setTimeout(resolve, delay)) : Promise.resolve();
  });
  lesson.player = { seek };
  return { lesson, sent, seek };
}

test.each([
  ['before the jump', 42, [0.2, 3], []],
  ['in the first second', 0, [0.4], []],
  ['after the jump', 42, [0.2, 41.9, 42.7], [42]],
])('leaving %s', async (_when, resumeAt, positions, reports) => {
  const { lesson, sent } = lessonFrom(resumeAt);
  lesson.onProgress(0.1);
  lesson.onLoad(100);
  for (const position of positions) lesson.onProgress(position);
  await lesson.close();
  expect(sent).toEqual(reports);
});

test('the position is reported every ten seconds, also in a pause, and once at the end', async () => {
  const { lesson, sent } = lessonFrom(0);
  lesson.onLoad(100);
  lesson.onProgress(42.7);
  lesson.pause();
  await jest.advanceTimersByTimeAsync(25_000);
  lesson.onEnd();
  await jest.advanceTimersByTimeAsync(25_000);
  expect(await lesson.close()).toBe(true);
  expect(sent).toEqual([42, 42, 100]);
});

test('on a slow line reports go one by one, and closing waits for the last', async () => {
  const { lesson, sent } = lessonFrom(0, 25_000);
  const closed = jest.fn();
  lesson.onLoad(100);
  lesson.onProgress(10);
  await jest.advanceTimersByTimeAsync(30_000);
  lesson.onProgress(30);
  void lesson.close().then(closed);
  await jest.advanceTimersByTimeAsync(1000);
  expect(sent).toEqual([10]);
  await jest.advanceTimersByTimeAsync(25_000);
  expect([sent, closed.mock.calls]).toEqual([[10, 30], []]);
  await jest.advanceTimersByTimeAsync(5000);
  expect(closed).toHaveBeenCalledWith(true);
});

test('of reports that fail in a row he hears once, and again when the last one fails', async () => {
  const told = jest.spyOn(Toast, 'fail').mockClear();
  const heard: number[] = [];
  const areTaken = [false, false, true, false];
  const lesson = new Lesson(0, async () => {
    heard.push(told.mock.calls.length);
    if (!areTaken.shift()) throw new Failure('refused', '服务器繁忙');
  });
  lesson.onLoad(100);
  lesson.onProgress(10);
  await jest.advanceTimersByTimeAsync(40_000);
  await lesson.close();
  expect([...heard, told.mock.calls.length]).toEqual([0, 1, 1, 1, 2, 3]);
});

test('the end of a course that a dead line swallows is reported again when he leaves', async () => {
  const send = jest.fn().mockResolvedValue(undefined);
  send.mockImplementationOnce(() => new Promise((_, fail) => setTimeout(fail, 15_000, new Failure('unanswered'))));
  const lesson = new Lesson(0, send);
  lesson.onLoad(100);
  lesson.onEnd();
  const closed = lesson.close();
  await jest.advanceTimersByTimeAsync(15_000);
  expect([await closed, send.mock.calls]).toEqual([true, [[100], [100]]]);
});

test('after a failure it goes on where it broke off', async () => {
  const { lesson, sent, seek } = lessonFrom(10);
  lesson.onLoad(100);
  lesson.onProgress(55);
  lesson.onError();
  lesson.retry();
  lesson.onProgress(0.2);
  lesson.onLoad(100);
  lesson.onProgress(2);
  await lesson.close();
  expect([seek.mock.calls, sent]).toEqual([[[10], [55]], [55]]);
});

test('a long course that is paused shortly before its end goes on there, also after he has left', async () => {
  const { lesson, sent, seek } = lessonFrom(3000);
  lesson.onLoad(3600);
  lesson.onProgress(3585);
  lesson.pause();
  lesson.play();
  await lesson.close();
  expect([seek.mock.calls, sent]).toEqual([[[3000]], [3585]]);
});

test('a course whose length its player does not know goes on after a pause, and its place is reported', async () => {
  const { lesson, sent, seek } = lessonFrom(0);
  lesson.onLoad(0);
  lesson.onProgress(300);
  lesson.pause();
  lesson.play();
  await lesson.close();
  expect([seek.mock.calls, sent]).toEqual([[[0]], [300]]);
});

test.each([
  ['an iPhone', 0],
  ['Android', -9.2e15],
  ['a browser', Number.POSITIVE_INFINITY],
])('a course whose length %s does not know (%s) is reported to its end, and can be played again', async (_, length) => {
  const { lesson, sent, seek } = lessonFrom(60);
  lesson.onLoad(length);
  lesson.onProgress(0.2);
  lesson.onProgress(300);
  lesson.onEnd();
  lesson.play();
  expect(await lesson.close()).toBe(true);
  expect([seek.mock.calls, sent]).toEqual([[[60], [0]], [300]]);
});

test('a course that was finished before is followed from its start when it is played again', async () => {
  const { lesson, sent, seek } = lessonFrom(100);
  lesson.onLoad(100);
  lesson.onEnd();
  lesson.play();
  lesson.onProgress(12);
  await lesson.close();
  expect(seek.mock.calls).toEqual([[100], [0]]);
  expect(sent).toEqual([100, 12]);
});

test('a finished course that he opens again begins anew, also on a phone whose player does not say that it has ended', () => {
  const { lesson, seek } = lessonFrom(100);
  lesson.onLoad(100.4);
  lesson.onProgress(100);
  lesson.play();
  expect(seek.mock.calls).toEqual([[100], [0]]);
});

test('nothing is reported for a driver who has been logged out', async () => {
  const { lesson, sent } = lessonFrom(0);
  lesson.onLoad(100);
  lesson.onProgress(20);
  session.end();
  expect([await lesson.close(), sent]).toEqual([false, []]);
});
