import { BugsnagHelper } from '../BugsnagHelper';
import { setClock } from '../dates';
import { Failure } from '../Failure';
import { PagedQuery, type PagedRequest } from './PagedQuery';

const answers = () => new Promise((have) => setTimeout(have));

type Answer = { items?: string[]; totalCount?: number } | undefined;

/** A list whose requests are answered by hand. */
function listOf(pageSize = 2) {
  const requests: { asked: PagedRequest; answer(answer: Answer): void; fail(): void }[] = [];
  const list = new PagedQuery<string>({
    pageSize,
    request: (asked) =>
      new Promise<Answer>((answer, reject) =>
        requests.push({ asked, answer, fail: () => reject(new Failure('refused')) }),
      ),
  });
  return { list, requests, close: list.start() };
}

/**
 * Plays events on a list whose first request is under way. Requests are numbered from 0 as they are made:
 * "1=cd" answers request 1 with the rows c and d, and "1!" lets it fail.
 */
async function play(events: string) {
  const { list, requests, close } = listOf();
  const commands: Record<string, () => void> = {
    refresh: list.refresh,
    end: list.reachEnd,
    again: list.tryAgain,
    press: list.retry,
    close,
    empty: () => list.setRows([]),
    edit: () => list.replaceRow('a', 'A'),
  };
  for (const event of events.split(' ')) {
    const request = requests[Number.parseInt(event, 10)];
    if (!request) (commands[event] as () => void)();
    else if (event[1] === '!') request.fail();
    else request.answer({ items: [...event.slice(2)] });
    await answers();
  }
  return {
    asked: requests.map(({ asked }) => asked.skipCount / 2).join(''),
    rows: list.rows.join(''),
    state: [
      list.pages === 0 && 'unknown',
      list.hasMore && 'more',
      list.isRefreshing && 'refreshing',
      list.failedPage !== undefined && 'failed',
    ]
      .filter(Boolean)
      .join(' '),
  };
}

test.each([
  // what happens, events, pages asked for, rows, state
  ['the end is in sight before the first answer', 'end', '0', '', 'unknown refreshing'],
  ['a short first page is the last', '0=a end', '0', 'a', ''],
  ['full pages are followed by the next', '0=ab end 1=cd end 2=e end', '012', 'abcde', ''],
  ['an empty page ends the list', '0=ab end 1= end', '01', 'ab', ''],
  ['the end is reached twice while a page is under way', '0=ab end end again 1=cd end', '012', 'abcd', 'more'],
  ['a refresh keeps the rows and holds back the next page', '0=ab refresh end', '00', 'ab', 'more refreshing'],
  ['paging starts anew after a refresh', '0=ab end 1=c refresh 2=xy end', '0101', 'xy', 'more'],
  ['a refresh finds nothing any more', '0=a refresh 1=', '00', '', ''],
  ['a next page comes during a refresh', '0=ab end refresh 1=cd', '010', 'ab', 'more refreshing'],
  ['a next page comes after a refresh', '0=ab end refresh 2=xy 1=cd end', '0101', 'xy', 'more'],
  ['the answer for an old filter comes last', 'refresh 1=x 0=ab', '00', 'x', ''],
  ['the failure of an old filter comes last', 'refresh 1=xy 0!', '00', 'xy', 'more'],
  ['the first page fails', '0! end again', '0', '', 'unknown failed'],
  ['the first page is asked for again', '0! press', '00', '', 'unknown refreshing'],
  ['a refresh fails', '0=ab refresh 1! end again', '00', 'ab', 'failed'],
  ['a failed refresh is tried again', '0=ab refresh 1! press 2=xy end', '0001', 'xy', 'more'],
  ['a next page fails and is not asked for by itself', '0=ab end 1! end', '01', 'ab', 'more failed'],
  ['a failed page is tried again', '0=ab end 1! again 2=cd end', '0112', 'abcd', 'more'],
  ['a refresh forgets the failed page', '0=ab end 1! refresh 2=xy end', '0101', 'xy', 'more'],
  ['a row changes while a page is under way', '0=ab end edit 1=c', '01', 'Abc', ''],
  ['the list is emptied while a page is under way', '0=ab end empty 1=cd end', '01', '', ''],
  ['the list is emptied while a refresh is under way', '0=ab refresh empty 1=x', '00', 'x', ''],
  ['an answer comes for a list that has gone', 'close 0=ab refresh', '0', '', 'unknown'],
])('%s', async (_name, events, asked, rows, state) => {
  expect(await play(events)).toEqual({ asked, rows, state });
});

const notify = jest.spyOn(BugsnagHelper, 'notify');
beforeEach(() => notify.mockClear());

test.each<[string, () => Promise<Answer>, boolean, number]>([
  ['an empty page is a page', async () => ({ items: [] }), true, 0],
  ['a list that is left out is empty', async () => ({ totalCount: 0 }), true, 0],
  ['rows that are counted and not sent are a failure', async () => ({ totalCount: 3 }), false, 0],
  ['no answer is a failure', async () => undefined, false, 0],
  ['a fault of ours is a failure, and is reported', () => JSON.parse('{'), false, 1],
])('%s', async (_name, request, hasCome, reports) => {
  const list = new PagedQuery({ request });
  list.start();
  await answers();
  expect([list.pages === 1, list.failedPage === undefined]).toEqual([hasCome, hasCome]);
  expect(notify).toHaveBeenCalledTimes(reports);
});

test('a request is made of page, filter and days, and the count is that of the latest answer', async () => {
  const { list, requests } = listOf(10);
  list.chooseDays({ startTime: '2024-2-1', endTime: '2024-2-29' });
  list.search('煤');
  requests[2]?.answer({ items: [...'0123456789'], totalCount: 12 });
  requests[0]?.answer({ items: [], totalCount: 99 });
  await answers();
  list.reachEnd();
  expect(requests[3]?.asked).toEqual({
    startTime: '2024-2-1',
    endTime: '2024-2-29',
    skipCount: 10,
    maxResultCount: 10,
    filter: { key: '煤' },
    isManualOperation: true,
  });
  expect(list.totalCount).toBe(12);
});

test.each([
  ['until today go on with the days', 'oneMonth', ['2024-01-01', '2024-03-10'], ['2024-01-01', '2024-04-02']],
  ['with an earlier end stay', 'oneMonth', ['2024-02-10', '2024-03-09'], ['2024-02-10', '2024-03-09']],
  ['of the present month become the next one’s', 'thisMonth', ['2024-3-1', '2024-3-31'], ['2024-4-1', '2024-4-30']],
  ['of an earlier month stay', 'thisMonth', ['2024-2-1', '2024-2-29'], ['2024-2-1', '2024-2-29']],
] as const)('chosen days %s', (_name, period, [startTime, endTime], later) => {
  setClock('2024-3-10');
  const list = new PagedQuery({ period, request: async () => ({ items: [] }) });
  list.start();
  list.chooseDays({ startTime, endTime });
  setClock('2024-4-2');
  list.refresh();
  expect(Object.values(list.days)).toEqual(later);
  setClock();
});

test.each([
  [['a'], 3, true],
  [['a'], 2, false],
  [[], 3, false],
])('a page of two that holds %j is followed by another when %i are counted: %s', async (items, totalCount, hasMore) => {
  const { list, requests } = listOf();
  requests[0]?.answer({ items, totalCount });
  await answers();
  expect(list.hasMore).toBe(hasMore);
});

test('a page behind the last row may be left out', async () => {
  const { list, requests } = listOf();
  requests[0]?.answer({ items: ['a', 'b'], totalCount: 2 });
  await answers();
  list.reachEnd();
  requests[1]?.answer({ totalCount: 2 });
  await answers();
  expect([list.rows.join(''), list.hasMore, list.failedPage]).toEqual(['ab', false, undefined]);
});

/** Scrolls through a list of which the driver has seen some pages when it becomes another. */
async function scrollThrough(before: string, pagesSeen: number, later: string, hasTwins = false) {
  let present = before;
  const asked: number[] = [];
  const list = new PagedQuery<{ id: string }>({
    pageSize: 2,
    hasTwins,
    async request({ skipCount }) {
      asked.push(skipCount / 2);
      return {
        items: [...present.slice(skipCount, skipCount + 2)].map((id) => ({ id })),
        totalCount: present.length,
      };
    },
  });
  const goOn = async () => {
    list.reachEnd();
    await answers();
  };
  list.start();
  await answers();
  while (list.pages < pagesSeen) await goOn();
  present = later;
  while (list.hasMore) await goOn();
  return { asked: asked.join(''), shown: list.rows.map(({ id }) => id).join('') };
}

test.each([
  // what happens between the second page and the third, the list by then, pages asked for, rows
  ['new rows push shown ones onto the next page', 'xyABCDEFGHI', '012345', 'ABCDEFGHI'],
  ['new rows fill a whole page with shown ones', 'uvxyABCDEFGHI', '0123456', 'ABCDEFGHI'],
  ['rows that go let others slip past the next page', 'BCDEFGHI', '012134', 'ABCDEFGHI'],
  ['more rows go than a page has', 'DEFGHI', '012103', 'ABCDEFGHI'],
  ['all that is shown goes', 'EFGHI', '01210', 'ABCDEFGHI'],
  ['the next page has gone', 'ABCI', '0121', 'ABCDI'],
])('%s, and each row is shown once and in order', async (_name, later, asked, shown) => {
  expect(await scrollThrough('ABCDEFGHI', 2, later)).toEqual({ asked, shown });
});

test.each([
  ['nothing changes', 'ABBCD'],
  ['a new row pushes the first onto the page of the second', 'xABBCD'],
  ['the second slips past the next page', 'BBCD'],
])('twins that a page parts are both shown when %s', async (_name, later) => {
  expect((await scrollThrough('ABBCD', 1, later, true)).shown).toBe('ABBCD');
});

test('a refresh changes only the rows that have changed', async () => {
  let rows = [{ id: 'a' }, { id: 'b', state: 'offered' }];
  const list = new PagedQuery<object>({ request: async () => ({ items: rows.map((row) => ({ ...row })) }) });
  list.start();
  await answers();
  const shown = list.rows;
  list.refresh();
  await answers();
  expect(list.rows).toBe(shown);
  rows = [{ id: 'a' }, { id: 'b', state: 'taken' }];
  list.refresh();
  await answers();
  expect(list.rows).toEqual(rows);
  expect(list.rows[0]).toBe(shown[0]);
});

test('of two rows that are alike one can change, also after a refresh', async () => {
  const list = new PagedQuery<object>({ request: async () => ({ items: [{ sum: 5 }, { sum: 5 }] }) });
  list.start();
  await answers();
  list.refresh();
  await answers();
  const [first = {}] = list.rows;
  list.replaceRow(first, { sum: 6 });
  expect(list.rows).toEqual([{ sum: 6 }, { sum: 5 }]);
});

test('the answer to another question is read from its top', () => {
  const list = new PagedQuery({ request: async () => ({}) });
  list.noteScroll(false);
  list.search('coal');
  expect(list.isAtTop).toBe(true);
});
