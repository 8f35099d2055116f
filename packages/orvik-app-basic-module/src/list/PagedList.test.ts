import { PagedList, type PageRequest, PaginationStatus } from './PagedList';

const PAGE_SIZE = 2;

/**
 * Plays events on a list whose first request is under way. Requests are numbered from 0 as they are made:
 * "1=cd" answers request 1 with the rows c and d, and "1!" lets it fail.
 */
function play(events: string) {
  const requests: PageRequest<string>[] = [];
  const list = new PagedList<string>((request) => requests.push(request));
  const commands: Record<string, () => void> = {
    refresh: () => list.refresh(),
    end: list.reachEnd,
    again: list.tryAgain,
    press: list.retry,
    close: () => list.close(),
    empty: () => list.updateRows([]),
    edit: () => list.updateList(list.rows.map((row) => row.toUpperCase())),
  };
  list.refresh();
  for (const event of events.split(' ')) {
    const request = requests[Number.parseInt(event, 10)];
    if (!request) (commands[event] as () => void)();
    else if (event[1] === '!') request.failureCallback();
    else request.successCallback([...event.slice(2)], PAGE_SIZE);
  }
  const status = Object.entries(PaginationStatus).find(([, value]) => value === list.status)?.[0];
  return {
    asked: requests.map(({ page }) => page).join(''),
    rows: list.rows.join(''),
    state: [status, list.isRefreshing && 'refreshing', list.failedPage !== undefined && 'failed']
      .filter(Boolean)
      .join(' '),
  };
}

test.each([
  // what happens, events, pages asked for, rows, state
  ['the end is in sight before the first answer', 'end', '0', '', 'firstLoad refreshing'],
  ['a short first page is the last', '0=a end', '0', 'a', 'allLoaded'],
  ['full pages are followed by the next', '0=ab end 1=cd end 2=e end', '012', 'abcde', 'allLoaded'],
  ['an empty page ends the list', '0=ab end 1= end', '01', 'ab', 'allLoaded'],
  ['the end is reached twice while a page is under way', '0=ab end end again 1=cd end', '012', 'abcd', 'waiting'],
  ['a page is answered twice', '0=ab end 1=cd 1=cd 1!', '01', 'abcd', 'waiting'],
  ['a refresh keeps the rows and holds back the next page', '0=ab refresh end', '00', 'ab', 'waiting refreshing'],
  ['paging starts anew after a refresh', '0=ab end 1=c refresh 2=xy end', '0101', 'xy', 'waiting'],
  ['a refresh finds nothing any more', '0=a refresh 1=', '00', '', 'allLoaded'],
  ['a next page comes during a refresh', '0=ab end refresh 1=cd', '010', 'ab', 'waiting refreshing'],
  ['a next page comes after a refresh', '0=ab end refresh 2=xy 1=cd end', '0101', 'xy', 'waiting'],
  ['the answer for an old filter comes last', 'refresh 1=x 0=ab', '00', 'x', 'allLoaded'],
  ['the failure of an old filter comes last', 'refresh 1=xy 0!', '00', 'xy', 'waiting'],
  ['the first page fails', '0! end again', '0', '', 'firstLoad failed'],
  ['the first page is asked for again', '0! press', '00', '', 'firstLoad refreshing'],
  ['a refresh fails', '0=ab refresh 1! end again', '00', 'ab', 'allLoaded failed'],
  ['a failed refresh is tried again', '0=ab refresh 1! press 2=xy end', '0001', 'xy', 'waiting'],
  ['a next page fails and is not asked for by itself', '0=ab end 1! end', '01', 'ab', 'waiting failed'],
  ['a failed page is tried again', '0=ab end 1! again 2=cd end', '0112', 'abcd', 'waiting'],
  ['a refresh forgets the failed page', '0=ab end 1! refresh 2=xy end', '0101', 'xy', 'waiting'],
  ['rows are edited while a page is under way', '0=ab end edit 1=c', '01', 'ABc', 'allLoaded'],
  ['the list is emptied while a page is under way', '0=ab end empty 1=cd end', '01', '', ''],
  ['the list is emptied while a refresh is under way', '0=ab refresh empty 1=x', '00', 'x', 'allLoaded'],
  ['an answer comes for a closed list', 'close 0=ab', '0', '', 'firstLoad refreshing'],
])('%s', (_name, events, asked, rows, state) => {
  expect(play(events)).toEqual({ asked, rows, state });
});
