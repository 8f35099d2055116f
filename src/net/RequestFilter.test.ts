import type { Outcome } from './HttpClient';
import { RequestFilter } from './RequestFilter';

beforeEach(() => jest.useFakeTimers());

type Request = RequestInit & { url?: string };

const question = {};
const change = { method: 'POST', body: '{"id":1}' };
const otherChange = { method: 'POST', body: '{"id":2}' };
const file = { method: 'POST', body: new FormData() };
/** The platform orders by GET, too. */
const order = { url: 'https://p/Bill/OilCard/DriverConsume' };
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
    const { url = 'https://p/Bill/Get', ...options } = requests[index] as Request;
    return RequestFilter.sendOnce(url, options, send);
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
  expect(await play([0, 200, 4000], [order, order, order], 5000)).toBe('111');
});

test('a fuel card that did not come is not asked for again for 20 s, one that came is', async () => {
  const url = 'https://p/Bill/OilCard/GetMyOilCard';
  const send = jest.fn(async (): Promise<Outcome> => ({ kind: 'lost' }));
  const sentAfter = async (ms: number) => {
    await jest.advanceTimersByTimeAsync(ms);
    await RequestFilter.sendOnce(url, change, send);
    return send.mock.calls.length;
  };
  expect([await sentAfter(0), await sentAfter(19_000), await sentAfter(1000)]).toEqual([1, 1, 2]);
  RequestFilter.releaseRepeatUrlTime(url);
  expect(await sentAfter(0)).toBe(3);
});
