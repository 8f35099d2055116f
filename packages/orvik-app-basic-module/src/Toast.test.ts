import { Toast } from './Toast';

beforeEach(() => {
  jest.useFakeTimers();
  // The client has been open for a while.
  jest.advanceTimersByTime(100_000);
  Toast.hideMessage();
});
afterEach(() => jest.useRealTimers());

const shown = () => Toast.messages.map(({ text }) => text);

/** After so many ms. */
function touch(after: number) {
  jest.advanceTimersByTime(after);
  Toast.noteTouch();
}

test('a refusal stays until it is answered by a touch, which the second half of a double tap is not', () => {
  Toast.fail('旧密码错误');
  touch(300);
  jest.advanceTimersByTime(600_000);
  expect(shown()).toEqual(['旧密码错误']);
  touch(0);
  expect(shown()).toEqual([]);
});

test('refusals that come together are all read, each once; what follows them takes their place', () => {
  for (const text of ['余额不足', '服务器繁忙', '余额不足']) Toast.fail(text);
  expect(shown()).toEqual(['服务器繁忙', '余额不足']);
  Toast.success('提交成功');
  expect(shown()).toEqual(['提交成功']);
});

test.each([
  ['stands above what fails at once', 0, () => {}, ['到站成功']],
  ['comes back above what fails later', 20_000, () => {}, ['到站成功']],
  ['outlasts the second half of a double tap', 300, () => Toast.noteTouch(), ['到站成功']],
  ['gives way to what fails after a touch', 600, () => Toast.noteTouch(), []],
  ['gives way to what fails after his next press', 100, () => Toast.notePress(), []],
  ['stays behind with the page that the back key leaves', 100, () => Toast.hideAll(), []],
  ['does not come back long after', 600_000, () => {}, []],
])('a success %s', (_what, later, then, above) => {
  Toast.success('到站成功');
  jest.advanceTimersByTime(later);
  then();
  const failures = ['服务器繁忙', '余额不足', '请求超时'];
  for (const text of failures) {
    Toast.fail(text);
    jest.advanceTimersByTime(90_000);
  }
  expect(shown()).toEqual([...above, ...failures]);
});

test('a success does not come back with each dead spot of the road', () => {
  Toast.success('装车成功');
  const spots = [1, 2, 3].map(() => {
    jest.advanceTimersByTime(45_000);
    Toast.plain('网络未连接');
    return shown();
  });
  expect(spots).toEqual([['装车成功', '网络未连接'], ['网络未连接'], ['网络未连接']]);
});

test('another message stays as long as it takes to read, whatever is touched', () => {
  const long = '网络不佳，无法确认新密码是否已生效';
  const staying = ['已复制', long].map((text) => {
    Toast.info(text);
    touch(1900);
    const start = Date.now();
    while (Toast.message) jest.advanceTimersByTime(100);
    return 1900 + Date.now() - start;
  });
  expect(staying).toEqual([2000, 4400]);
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
