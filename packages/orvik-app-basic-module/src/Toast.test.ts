import { Toast } from './Toast';

beforeEach(() => {
  jest.useFakeTimers();
  // The client has been open for a while.
  jest.advanceTimersByTime(100_000);
  Toast.hideMessages();
});
afterEach(() => jest.useRealTimers());

const shown = () => Toast.messages.map(({ text }) => text);

/** After so many ms. */
function touch(after: number, options = {}) {
  jest.advanceTimersByTime(after);
  Toast.noteTouch(options);
}

const long = '网络不佳，无法确认新密码是否已生效';

test.each([
  ['a refusal waits for a touch, which the second half of a double tap is not', 'fail', 'noteTouch', 300, 600_000],
  ['a refusal goes with a touch', 'fail', 'noteTouch', 20_000, 20_000],
  ['a refusal stays until he can have read it, whatever he touches', 'fail', 'noteTouch', 1000, 4400],
  ['a refusal that he has pressed past at once goes then, too', 'fail', 'notePress', 100, 4400],
  ['a success waits for a touch, too', 'success', 'noteTouch', 20_000, 20_000],
  ['a success stays until he can have read it, too', 'success', 'noteTouch', 1000, 4400],
  ['a tip waits for no touch', 'info', 'noteTouch', 1000, 4400],
] as const)('%s', (_name, kind, act, touchedAt, end) => {
  Toast[kind](long);
  let time = 0;
  while (Toast.message && time < 600_000) {
    jest.advanceTimersByTime(100);
    time += 100;
    if (time === touchedAt) Toast[act]();
  }
  expect(time).toBe(end);
});

test('a touch on the messages answers them at once, but for the second half of a double tap', () => {
  Toast.fail(long);
  touch(300, { isAnswer: true });
  expect(shown()).toEqual([long]);
  touch(300, { isAnswer: true });
  expect(shown()).toEqual([]);
});

test('no message takes the place of another, and none is told twice', () => {
  Toast.success('到站成功');
  for (const text of ['余额不足', '服务器繁忙', '余额不足']) Toast.fail(text);
  Toast.plain('网络未连接');
  expect(shown()).toEqual(['到站成功', '服务器繁忙', '余额不足', '网络未连接']);
});

test('what was refused before a success goes once it can have been read', () => {
  Toast.fail('余额不足');
  jest.advanceTimersByTime(1000);
  Toast.success('支付成功');
  expect(shown()).toEqual(['余额不足', '支付成功']);
  jest.advanceTimersByTime(600_000);
  expect(shown()).toEqual(['支付成功']);
});

test("what the phone's question is about gives way to no message, and goes with a touch if the answer is lost", () => {
  Toast.fail('余额不足');
  const end = Toast.explain('位置权限');
  Toast.success('登录成功');
  Toast.fail('余额不足');
  expect(Toast.explanation).toBe('位置权限');
  end();
  expect([Toast.explanation, ...shown()]).toEqual([undefined, '登录成功', '余额不足']);
  Toast.explain('相机权限');
  touch(1000);
  expect([Toast.explanation, ...shown()]).toEqual([undefined, '登录成功', '余额不足']);
});
