import { Toast } from 'orvik-app-basic-module';
import { AppState, type AppStateStatus } from 'react-native';
import { type CallState, type LoggedCall, phoneCalls } from '@/platform/phoneCalls';
import { CallListener } from './CallListener';

const TEN_O_CLOCK = Date.UTC(2025, 2, 4, 2);

/** Dials at ten; the phone then tells of each state after so many seconds. Gives what was booked and said. */
async function dial(states: readonly (readonly [number, CallState | 'active'])[], log?: readonly LoggedCall[]) {
  jest.useFakeTimers({ now: TEN_O_CLOCK });
  let tell: ((state: CallState) => void) | undefined;
  let wake = (_: AppStateStatus) => {};
  phoneCalls.watch = (listener) => {
    tell = listener;
    return () => {
      tell = undefined;
    };
  };
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    wake = listener;
    return { remove() {} };
  });
  let reads = 0;
  phoneCalls.lastCall = log && (async () => log[Math.min(reads++, log.length - 1)]);
  const said = jest.spyOn(Toast, 'fail').mockReset();
  const book = jest.fn();

  CallListener.startListenerTapped({ orderId: 'order', number: '0531-8888 6666/13900000011', book });
  for (const [seconds, state] of states)
    setTimeout(() => (state === 'active' ? wake(state) : tell?.(state)), seconds * 1000);
  await jest.runAllTimersAsync();
  CallListener.stopListenerTapped();
  return [
    ...book.mock.calls.map(([times]) => `${times.telStartTime} to ${times.telEndTime.slice(11)}`),
    ...said.mock.calls.flat(),
  ];
}

test.each([
  [
    'the call',
    [
      [1, 'active'],
      [2, 'Dialing'],
      [7, 'Connected'],
      [60, 'active'],
      [180, 'Disconnected'],
      [190, 'Disconnected'],
    ],
    ['2025-03-04 10:00:02 to 10:03:00'],
  ],
  [
    'a call that is heard of only once it is connected',
    [
      [7, 'Connected'],
      [60, 'Disconnected'],
    ],
    ['2025-03-04 10:00:07 to 10:01:00'],
  ],
  [
    'somebody else’s call',
    [
      [5, 'Incoming'],
      [7, 'Connected'],
      [60, 'Disconnected'],
    ],
    [],
  ],
  [
    'a later call after the question was declined',
    [
      [1, 'active'],
      [30, 'Dialing'],
      [60, 'Disconnected'],
    ],
    [],
  ],
] as const)('without a call log: %s', async (_, states, booked) => {
  expect(await dial(states)).toEqual(booked);
});

const older = { number: '053188886666', date: TEN_O_CLOCK - 60_000, duration: 5 };
const made = { number: '+86 531 88886666', date: TEN_O_CLOCK + 2000, duration: 125 };
const WRONG = '拨打电话号码错误，不允许抢单';

test.each([
  ['is written late', [older, older, made], '2025-03-04 10:00:02 to 10:02:07'],
  ['is never written', [older], WRONG],
  ['is of another number', [{ ...made, number: '13900000000' }], WRONG],
])('the entry of the call log %s', async (_, log, outcome) => {
  expect(
    await dial(
      [
        [2, 'Offhook'],
        [127, 'Disconnected'],
      ],
      log,
    ),
  ).toEqual([outcome]);
});
