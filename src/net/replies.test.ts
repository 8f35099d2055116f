import { ApiTokenService, BugsnagHelper, Failure, NetWorkStore, Toast } from 'orvik-app-basic-module';
import { type Endpoint, pageOf } from './endpoint';
import type { Outcome } from './HttpClient';
import { connectRefusedToken, isUnanswered, transformResult } from './replies';

const answer = (status: number, body: unknown = ''): Outcome => ({
  kind: 'response',
  status,
  text: typeof body === 'string' ? body : JSON.stringify(body),
});
const refusal = (message: string) => ({ success: false, error: { message } });
const path = (rest: string) => `https://platform/api/services/${rest}?mobile=13800000001&token=secret`;

const errors = [{ memberNames: ['Phone'], errorMessage: '手机号已注册' }];

const failureOf = (outcome: Outcome, endpoint: Partial<Endpoint> = {}) =>
  transformResult(path('x'), outcome, '', endpoint).then(() => new Failure('fault'), Failure.of);

beforeEach(() => Toast.hideMessages());

type Why = Failure['why'];

test.each<
  [name: string, outcome: Outcome, why: Why, told?: string, endpoint?: Partial<Endpoint>, faults?: Failure['faults']]
>([
  [
    'no network at login',
    { kind: 'offline' },
    'refused',
    '网络不通畅，请检查网络设置！',
    { lostText: 'appDriverHint:toast.networkNotLink' /* 网络不通畅，请检查网络设置！ */ },
  ],
  ['a time-out', { kind: 'timeout' }, 'unanswered', '请求超时，请稍后重试！'],
  ['a refusal', answer(200, refusal('账号或密码错误')), 'refused', '账号或密码错误'],
  [
    'a refusal in the result',
    answer(200, { success: true, result: { ret: -1, error: '余额不足' } }),
    'refused',
    '余额不足',
  ],
  [
    'a refusal in the result without words',
    answer(200, { success: true, result: { ret: -1 } }),
    'refused',
    '呀，出了一点小状况!',
  ],
  [
    'a message that is no text',
    answer(500, { error: { message: { code: 7 } } }),
    'unanswered',
    '服务器繁忙，请稍后重试',
  ],
  [
    'a message that quotes an address',
    answer(500, refusal('调用 http://pay/Open?mobile=13800000001 失败')),
    'refused',
    '调用 http://pay/Open 失败',
  ],
  [
    'fields at fault that are no list',
    answer(400, { error: { validationErrors: 'Phone' } }),
    'refused',
    '参数格式错误',
  ],
  ...[null, ['Phone'], [null], [{ memberNames: ['Phone'], errorMessage: null }], [{ errorMessage: { code: 7 } }]].map(
    (validationErrors): [string, Outcome, Why, string] => [
      `fields at fault as ${JSON.stringify(validationErrors)}`,
      answer(400, { error: { message: '车辆已停用', validationErrors } }),
      'refused',
      '车辆已停用',
    ],
  ),
  ['an empty answer', answer(200), 'unanswered', '呀，出了一点小状况!'],
  ['a page of a gateway', answer(200, '<html>'), 'unanswered', '呀，出了一点小状况!'],
  ['fields at fault', answer(400, { error: { validationErrors: errors } }), 'invalid', undefined, {}, errors],
  ['a bad request that says why', answer(400, refusal('车辆已停用')), 'refused', '车辆已停用'],
  ['a bad request without a body', answer(400), 'refused', '参数格式错误'],
  ['no permission', answer(403), 'refused', '当前没有操作权限'],
  ['no permission, without words', answer(403, {}), 'refused', '当前没有操作权限'],
  ['nothing found', answer(403, refusal('数据不存在')), 'gone', undefined],
  ['an unknown path', answer(404), 'refused', '找不到资源'],
  ['a server error', answer(500, refusal('运单已取消')), 'refused', '运单已取消'],
  ['a server error as a page', answer(500, '<html>'), 'unanswered', '服务器繁忙，请稍后重试'],
  ['the fence', answer(500, refusal('不在电子围栏内')), 'tooFar', '不在电子围栏内'],
  [
    'the fence at a grab',
    answer(500, refusal('电子围栏')),
    'tooFar',
    undefined,
    { ownsFence: true },
    [{ memberNames: [], errorMessage: '电子围栏' }],
  ],
  ['a busy server', answer(999, refusal('排队中')), 'unanswered', '排队中'],
  ['an unknown status', answer(502, '<html>'), 'unanswered', '呀，出了一点小状况!'],
])('%s', async (_name, outcome, why, told, endpoint = {}, faults = []) => {
  expect((await failureOf(outcome, endpoint)).tell()).toMatchObject({ why, told: told ?? '', faults });
  expect(Toast.message?.text).toBe(told);
});

test('the driver hears that the network is bad when only the server is out of reach', async () => {
  expect(NetWorkStore.isConnected).toBe(true);
  const failures = [1, 2].map(() => failureOf({ kind: 'lost' }).then((failure) => failure.tell().told));
  expect(await Promise.all(failures)).toEqual(['网络不通畅', '']);
  expect(Toast.message?.text).toBe('网络不通畅');
});

test.each([
  ['a refusal that is in doubt', answer(500, refusal('余额不足')), 'doubtful'],
  ['a crash without words', answer(500, '<html>'), 'unanswered'],
  ['a time-out', { kind: 'timeout' } as const, 'unanswered'],
])('whether the platform has said what is wrong by %s', async (_name, outcome, why) => {
  await expect(transformResult(path('x'), outcome, '', { refusesInResult: true })).rejects.toMatchObject({ why });
});

test.each<[name: string, outcome: Outcome, mayBeDone: boolean, endpoint?: Partial<Endpoint>]>([
  ['a time-out', { kind: 'timeout' }, true],
  ['a lost connection', { kind: 'lost' }, true],
  ['an answer that cannot be read', answer(200, '<html>'), true],
  ['a crash', answer(500, '<html>'), true],
  ['a gateway that gave up', answer(504, refusal('Gateway Timeout')), true],
  ['a fault behind the gateway', answer(998), true],
  ['no network', { kind: 'offline' }, false],
  ['a refusal', answer(500, refusal('余额不足')), false],
  ['a crash of what refuses in its result', answer(500, refusal('余额不足')), true, { refusesInResult: true }],
  ['a refusal in the envelope', answer(200, refusal('余额不足')), false],
  ['a bad request', answer(400), false],
])('whether the platform may have done it after %s', async (_name, outcome, mayBeDone, endpoint = {}) => {
  expect(await transformResult(path('x'), outcome, '', endpoint).catch(isUnanswered)).toBe(mayBeDone);
});

test('times come in the form in which they are shown, and none that is not set', async () => {
  const [time, unset] = ['2026-12-28T10:22:33.1234567', '0001-01-01T00:00:00Z'];
  const kept = { timestamp: time, day: '2026-12-28', remark: `${time} 已签收` };
  const result = { items: [{ time, unset, ...kept }, null], at: '2026-12-28T02:22:33Z' };
  expect(await transformResult(path('x'), answer(200, { success: true, result }), '')).toEqual({
    items: [{ time: '2026-12-28 10:22:33', ...kept }],
    at: '2026-12-28 10:22:33',
  });
});

test.each([
  ['rows', { items: [1] }, true],
  ['no rows', { items: null }, true],
  ['no rows behind the last', { items: null, totalCount: 10 }, true, 10],
  ['a list that is left out', { totalCount: 0 }, true],
  ['rows that are counted and not sent', { items: null, totalCount: 3 }, false],
  ['other fields', { total: 3, records: [1, 2, 3] }, false],
])('a page with %s', async (_name, result, isPage, skipCount = 0) => {
  const url = `${path('x')}&SkipCount=${skipCount}`;
  const page = transformResult(url, answer(200, { success: true, result }), '', { result: pageOf() });
  expect(await page.catch(isUnanswered)).toEqual(isPage ? result : true);
});

test('a message that is no text is not shown', () => {
  Toast.info({ code: 7 } as never);
  expect(Toast.message).toBeUndefined();
});

test('a refused token ends the session that it belongs to, and no later one', async () => {
  const ended = jest.fn();
  connectRefusedToken(ended);
  ApiTokenService.setToken('new');
  await expect(transformResult(path('x'), answer(401), 'old')).rejects.toMatchObject({ why: 'dropped' });
  expect([ended.mock.calls.length, ApiTokenService.getToken()]).toEqual([0, 'new']);
  await expect(transformResult(path('x'), answer(401), 'new')).rejects.toMatchObject({ why: 'dropped' });
  expect([ended.mock.calls.length, ApiTokenService.getToken()]).toEqual([1, '']);
});

test.each([
  ['asks himself', 1, {}, Failure.tell],
  ['has not asked', 0, { isPublic: true } as const, Failure.tell],
  ['is asked for once more', 0, {}, () => {}],
])('a visitor who %s is led to the login %i times', async (_who, times, endpoint, end) => {
  const led = jest.fn();
  connectRefusedToken(led);
  ApiTokenService.setToken('');
  const failure = await failureOf(answer(401), endpoint);
  end(failure);
  expect([failure.why, led.mock.calls.length]).toEqual(['dropped', times]);
});

test('a report names the path and what went wrong, and nothing of the driver', async () => {
  const notify = jest.fn();
  BugsnagHelper.init(() => ({ notify }));
  (await failureOf(answer(500, refusal('13800000001已注册')))).tell();
  (await failureOf(answer(200, { success: true, result: { total: 3, records: [] } }), { result: pageOf() })).tell();
  expect(notify.mock.calls.map(([{ name, message }]) => [name, message])).toEqual([
    ['x 500', 'url:https://platform/api/services/x,code:500,response:***已注册'],
    ['x 200', 'url:https://platform/api/services/x,code:200,response:fields total,records'],
  ]);
});
