import type { Outcome } from './HttpClient';
import { RequestFilter } from './RequestFilter';

beforeEach(() => jest.useFakeTimers());

type Request = RequestInit & { changes?: true };

const question = {};
const change = { body: '{"id":1}', changes: true } as const;
const otherChange = { body: '{"id":2}', changes: true } as const;
const file = { body: new FormData(), changes: true } as const;
const as = (Authorization: string): Request => ({ headers: { Authorization } });

/** Sends requests at their times, in ms, and gives for each the number of the answer that it gets. */
async function play(times: readonly number[], requests: readonly Request[], answerTime = 100) {
  let sent = 0;
  const send = async (): Promise<Outcome> => {
    const text = String(++sent);
    await new Promise((answer) => setTimeout(answer, answerTime));
    return { kind: 'response', status: 200, text };
  };
  const outcomes = times.map(async (time, index) => {
    await new Promise((begin) => setTimeout(begin, time));
    const { changes = false, ...options } = requests[index] as Request;
    return RequestFilter.sendOnce('https://p/x', options, changes, send);
  });
  await jest.advanceTimersByTimeAsync(10_000);
  return (await Promise.all(outcomes)).map((outcome) => outcome.kind === 'response' && outcome.text).join('');
}

test.each([
  ['a question that is under way answers all who ask it', [0, 50], [question, question], '11'],
  ['a question is asked anew after its answer', [0, 150], [question, question], '12'],
  ['a question is asked anew after a change', [0, 50, 120], [change, question, question], '123'],
  ['each driver gets his own answer', [0, 50], [as('his'), as('hers')], '12'],
  ['a change that is under way is not sent again', [0, 50], [change, change], '11'],
  ['a change can be made again', [0, 150], [change, change], '12'],
  ['two changes are sent', [0, 50], [change, otherChange], '12'],
  ['two files are sent', [0, 50], [file, file], '12'],
])('%s', async (_name, times, requests, answers) => {
  expect(await play(times, requests)).toBe(answers);
});

test('while the line hangs, a question is soon asked anew, and a change is not', async () => {
  expect(await play([0, 200, 400], [question, question, question], 5000)).toBe('112');
  expect(await play([0, 200, 4000], [change, change, change], 5000)).toBe('111');
});
