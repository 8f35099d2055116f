import { SerialQueue } from './SerialQueue';

test('requests run one after the other, and each caller hears only of its own, however they end', async () => {
  jest.useFakeTimers();
  const queue = new SerialQueue();
  const started: string[] = [];
  const add = (name: string, executor: () => Promise<string>) =>
    queue.addRequest(() => {
      started.push(name);
      return executor();
    });
  const ends = Promise.allSettled([
    add('slow', () => new Promise((resolve) => setTimeout(resolve, 1000, 'list'))),
    add('refused', () => Promise.reject('no')),
    add('thrown', () => {
      throw new Error('no id');
    }),
    add('last', async () => 'detail'),
  ]);
  await jest.advanceTimersByTimeAsync(999);
  expect(started).toEqual(['slow']);
  await jest.advanceTimersByTimeAsync(1);
  expect((await ends).map((end) => (end.status === 'fulfilled' ? end.value : end.reason))).toEqual([
    'list',
    'no',
    new Error('no id'),
    'detail',
  ]);
  expect(await add('later', async () => 'again')).toBe('again');
});

test('dropped requests are never sent, and the queue goes on', async () => {
  const queue = new SerialQueue();
  const dropped = jest.fn(async () => 'second');
  const ends = Promise.allSettled([queue.addRequest(async () => 'first'), queue.addRequest(dropped)]);
  queue.dropWaiting('dropped');
  expect(await queue.addRequest(async () => 'third')).toBe('third');
  expect((await ends).map(({ status }) => status)).toEqual(['fulfilled', 'rejected']);
  expect(dropped).not.toHaveBeenCalled();
});
