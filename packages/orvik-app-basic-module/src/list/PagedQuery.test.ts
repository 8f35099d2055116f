import { BugsnagHelper } from '../BugsnagHelper';
import { PagedQuery } from './PagedQuery';

type Answer = { items?: string[]; totalCount?: number } | undefined;

/** What the list hears for one of its pages. */
const fetchPage = (query: PagedQuery<string, { key: string }>, page: number) =>
  new Promise((resolve) =>
    query.listProps.onFetch({
      page,
      startTime: '2024-2-1',
      endTime: '2024-2-29',
      isManualOperation: true,
      successCallback: (rows, pageSize) => resolve([rows, pageSize]),
      failureCallback: () => resolve('failed'),
    }),
  );

const notify = jest.spyOn(BugsnagHelper, 'notify');
beforeEach(() => notify.mockClear());

test.each<[string, () => Promise<Answer>, unknown, number]>([
  ['an empty page is a page', async () => ({ items: [] }), [[], 20], 0],
  ['a list that is left out is empty', async () => ({ totalCount: 0 }), [undefined, 20], 0],
  ['rows that are counted and not sent are a failure', async () => ({ totalCount: 3 }), 'failed', 0],
  ['a refused request is a failure', () => Promise.reject([]), 'failed', 0],
  ['a fault of ours is a failure, and is reported', () => JSON.parse('{'), 'failed', 1],
])('%s', async (_name, request, heard, reports) => {
  expect(await fetchPage(new PagedQuery({ request }), 0)).toEqual(heard);
  expect(notify).toHaveBeenCalledTimes(reports);
});

test('a request is made of page and filter, and the count is that of the latest one', async () => {
  const answers: ((answer: Answer) => void)[] = [];
  const request = jest.fn(() => new Promise<Answer>((resolve) => answers.push(resolve)));
  const query = new PagedQuery<string, { key: string }>({ request, pageSize: 10, filter: { key: '煤' } });
  const old = fetchPage(query, 3);
  expect(request).toHaveBeenLastCalledWith(
    expect.objectContaining({ skipCount: 30, maxResultCount: 10, filter: { key: '煤' }, endTime: '2024-2-29' }),
  );
  const latest = fetchPage(query, 0);
  answers[1]?.({ items: [], totalCount: 2 });
  await latest;
  answers[0]?.({ items: [], totalCount: 99 });
  await old;
  expect(query.totalCount).toBe(2);
});
