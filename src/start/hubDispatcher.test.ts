import { BugsnagHelper } from 'orvik-app-basic-module';
import { session } from '@/shell/base/session';
import { dispatcherOf, reload, staggeredReload } from './hubDispatcher';

const [papers, user, heard] = [jest.fn(), jest.fn(), jest.fn()];
const broken = () => {
  throw new Error('broken');
};
const receive = dispatcherOf({
  Papers: reload(papers, user),
  Fleet: reload(broken, user),
  Settings: staggeredReload(papers),
  Heard: heard,
  Broken: broken,
});
const notify = jest.spyOn(BugsnagHelper, 'notify').mockImplementation();
const push = (...methods: string[]) => {
  for (const method of methods) receive({ method });
};

beforeEach(() => {
  jest.useFakeTimers().clearAllMocks();
  session.begin('token');
  session.open();
});

test('a burst runs each load once, and a later message runs it again', () => {
  push('Papers', 'Fleet', 'Papers');
  jest.advanceTimersByTime(300);
  expect([papers.mock.calls.length, user.mock.calls.length]).toEqual([1, 1]);
  push('Papers');
  jest.advanceTimersByTime(300);
  expect([papers.mock.calls.length, user.mock.calls.length]).toEqual([2, 2]);
});

test('what is pushed to everybody is asked for once within half a minute, and not for a driver who has left', () => {
  jest.spyOn(Math, 'random').mockReturnValue(0.9);
  push('Settings', 'Settings');
  jest.advanceTimersByTime(26_000);
  expect(papers).not.toHaveBeenCalled();
  jest.advanceTimersByTime(5_000);
  expect(papers).toHaveBeenCalledTimes(1);
  push('Settings');
  session.end();
  jest.runAllTimers();
  expect(papers).toHaveBeenCalledTimes(1);
});

test('a handler or a load that throws is reported, and the next one runs', () => {
  push('Broken', 'Heard', 'Fleet');
  jest.runAllTimers();
  expect([notify, heard, user].map(({ mock }) => mock.calls.length)).toEqual([2, 1, 1]);
});

test('what is no method of the table is dropped without a trace', () => {
  push('', 'heard', 'constructor', '__proto__', '__defineGetter__');
  receive(null);
  expect([notify.mock.calls, heard.mock.calls]).toEqual([[], []]);
});

test('nothing is loaded or handled for a driver who has left', () => {
  push('Papers');
  session.end();
  push('Heard');
  jest.runAllTimers();
  expect([papers.mock.calls, heard.mock.calls]).toEqual([[], []]);
});
