import { type IObservableValue, observable, runInAction } from 'mobx';
import { Failure, NetWorkStore, Toast } from 'orvik-app-basic-module';
import { transformResult } from '@/net/replies';
import { Actions } from './Actions';
import { RecordLoader } from './background';
import { homeTab } from './navigation';
import { beforeSending, orSay, RequestRunner, tellWithReason } from './RequestRunner';
import { session } from './session';

const isWanted = observable.box(true);

beforeEach(() => {
  jest.spyOn(Actions, 'currentScene', 'get').mockReturnValue('MainScreen');
  runInAction(() => homeTab.set(0));
});

/** A request that the test settles when it likes. */
function request(dealResponse = jest.fn()) {
  let resolve!: (answer: string) => void;
  let reject!: (reason: unknown) => void;
  const promise = new Promise<string>((...settle) => {
    [resolve, reject] = settle;
  });
  return { pair: { loading: '加载中', requestPromise: () => promise, dealResponse }, resolve, reject, dealResponse };
}

const noSuchRecord = () =>
  transformResult('x', { kind: 'response', status: 500, text: '{"error":{"message":"数据不存在"}}' }, '');

const refusedFor = (errorMessage: string) => new Failure('invalid', '', [{ memberNames: [], errorMessage }]);

test('a second press does nothing, and the answer goes to the pair that asked', async () => {
  const runner = new RequestRunner();
  const first = request();
  const second = request();
  const end = runner.run(() => first.pair);
  void runner.run(() => second.pair);
  expect([runner.isRunning, Toast.loadings.length]).toEqual([true, 1]);
  first.resolve('answer');
  await end;
  expect(first.dealResponse).toHaveBeenCalledWith('answer');
  expect(second.dealResponse).not.toHaveBeenCalled();
  expect([runner.isRunning, Toast.loadings.length]).toEqual([false, 0]);
});

test.each([
  ['while the answer is wanted', isWanted, false],
  ['where the driver has pressed', homeTab, 1],
])('the loading toast shows only %s', async (_, state: IObservableValue<unknown>, other) => {
  const asked = request();
  const end = new RequestRunner().run(() => ({ ...asked.pair, isWanted: () => isWanted.get() }));
  const shown = [state.get(), other, state.get()].map((value) => {
    runInAction(() => state.set(value));
    return Toast.loadings.length;
  });
  asked.resolve('answer');
  await end;
  expect([...shown, Toast.loadings.length]).toEqual([1, 0, 1, 0]);
});

test('a request that goes on says so no longer once the driver has read how it stands', async () => {
  const runner = new RequestRunner();
  const asked = request();
  const end = runner.run(() => asked.pair);
  runner.hideLoading();
  for (const tab of [1, 0]) runInAction(() => homeTab.set(tab));
  expect([runner.isRunning, Toast.loadings]).toEqual([true, []]);
  asked.resolve('answer');
  await end;
});

test.each<[string, (asked: ReturnType<typeof request>) => void, string | undefined]>([
  ['a failure that was told', ({ reject }) => reject(new Failure('refused')), undefined],
  ['fields at fault', ({ reject }) => reject(refusedFor('手机号已注册')), '手机号已注册'],
  ['an unexpected error', ({ reject }) => reject(new Error('broken')), '呀，出了一点小状况!'],
  ['a record that is not there', ({ reject }) => void noSuchRecord().catch(reject), '数据不存在'],
  ['the end of the session', ({ resolve }) => [session.end(), resolve('late')], undefined],
])('after %s everything works again', async (_name, settle, told = '已签到') => {
  Toast.success('已签到');
  const runner = new RequestRunner();
  const asked = request();
  const end = runner.run(() => asked.pair);
  settle(asked);
  await end;
  expect([runner.isRunning, Toast.loadings.length, Toast.message?.text]).toEqual([false, 0, told]);
  expect(asked.dealResponse).not.toHaveBeenCalled();
});

test.each([
  ['is silent', () => {}, '尚未提交成功，请重试'],
  ['has said why', () => Promise.reject(new Failure('refused').tell('运单状态已变更')), '运单状态已变更'],
  ['finds no such record', noSuchRecord, '运单不存在'],
  ['finds no such record, and his waybill is still there', noSuchRecord, '数据不存在', async () => false],
  [
    'finds no such record, and his waybill cannot be asked for',
    noSuchRecord,
    '数据不存在',
    () => Promise.reject(new Failure('refused')),
  ],
])('of a refusal the driver hears once when the platform %s', async (_name, tell, told, hasGone = undefined) => {
  Toast.hideAll();
  Toast.success('已签到');
  const dealRefusal = jest.fn();
  const requestPromise = async () => {
    await tell();
    throw new Failure('refused');
  };
  await new RequestRunner().run(() => ({ requestPromise, dealResponse() {}, dealRefusal, hasGone }));
  expect([Toast.messages.map(({ text }) => text), dealRefusal.mock.calls.length]).toEqual([['已签到', told], 1]);
});

test('a handler that asks on keeps the request running, and its refusal is told', async () => {
  const runner = new RequestRunner();
  const next = request();
  const first = request(jest.fn(next.pair.requestPromise));
  const dealNoAnswer = jest.fn();
  const end = runner.run(() => ({ ...first.pair, dealNoAnswer }));
  first.resolve('answer');
  await new Promise((resolve) => setTimeout(resolve));
  expect([runner.isRunning, Toast.loadings.length]).toEqual([true, 1]);
  next.reject(refusedFor('账号已停用'));
  await end;
  expect([runner.isRunning, Toast.loadings.length, Toast.message?.text]).toEqual([false, 0, '账号已停用']);
  expect(dealNoAnswer).not.toHaveBeenCalled();
});

test('a store that throws leaves the button usable, and the driver hears of it', async () => {
  Toast.hideMessages();
  const runner = new RequestRunner();
  await runner.run(() => {
    throw new Error("The parameter 'id' cannot be null.");
  });
  expect(Toast.message?.text).toBe('呀，出了一点小状况!');
  const asked = request();
  asked.resolve('answer');
  expect(await runner.run(() => asked.pair)).toBe(true);
});

test('of a driver who has gone on a success is handled, and fields at fault become a message', async () => {
  const [taken, refused] = [request(), request()];
  const ends = [taken, refused].map(({ pair }) => new RequestRunner().run(() => pair, { dealCatch: () => true }));
  runInAction(() => homeTab.set(1));
  taken.resolve('late');
  refused.reject(refusedFor('原密码错误'));
  await Promise.all(ends);
  expect(taken.dealResponse).toHaveBeenCalledWith('late');
  expect(Toast.message?.text).toBe('原密码错误');
});

test.each<[string, () => Promise<unknown>, () => unknown]>([
  ['no answer', () => transformResult('Withdraw', { kind: 'timeout' }, ''), () => {}],
  ['a fault of ours with the answer', async () => null, () => JSON.parse('')],
])('after %s nothing is sent again until the platform has said how things stand', async (_name, send, dealResponse) => {
  Toast.hideMessages();
  const runner = new RequestRunner();
  const requestPromise = jest.fn(send);
  const [failing, working] = [request(), request()];
  const dealNoAnswer = jest
    .fn()
    .mockImplementationOnce(failing.pair.requestPromise)
    .mockImplementationOnce(working.pair.requestPromise);
  const press = () => runner.run(() => ({ loading: '加载中', requestPromise, dealResponse, dealNoAnswer }));
  const counts = () => [requestPromise.mock.calls.length, dealNoAnswer.mock.calls.length];

  const first = press();
  await new Promise((resolve) => setTimeout(resolve));
  expect([runner.isRunning, Toast.loadings.length, Toast.message]).toEqual([true, 1, undefined]);
  Toast.success('登录成功');
  failing.reject(new Failure('refused'));
  await first;
  expect(Toast.message?.text).toContain('无法确认是否已提交');
  working.reject(new Failure('undone', '尚未提交成功'));
  await press();
  expect([counts(), Toast.message?.text]).toEqual([[1, 2], '尚未提交成功']);

  requestPromise.mockRejectedValueOnce(new Failure('refused'));
  await press();
  expect(counts()).toEqual([2, 2]);
});

test('a doubt holds up nothing else, and its success may not be what the driver sees by now', async () => {
  const runner = new RequestRunner();
  const sent: string[] = [];
  const press = async (doubtKey: string, isLost = false) => {
    Toast.hideAll();
    const dealNoAnswer = jest
      .fn(async () => Toast.success(`解绑${doubtKey}成功`))
      .mockRejectedValueOnce(new Failure('unanswered'));
    const requestPromise = async () => {
      sent.push(doubtKey);
      if (isLost) throw new Failure('unanswered');
    };
    await runner.run(() => ({ doubtKey, requestPromise, dealResponse: () => Toast.success('成功'), dealNoAnswer }));
    return Toast.messages.map(({ text }) => text);
  };
  expect(await press('甲卡', true)).toEqual(['网络不佳，暂时无法确认是否已提交，请稍后再点一次']);
  expect(await press('乙卡')).toEqual(['成功']);
  expect(await press('甲卡')).toEqual(['解绑甲卡成功', '请核对已提交的内容']);
  expect(sent).toEqual(['甲卡', '乙卡']);
});

const timeOut = () => transformResult('Withdraw', { kind: 'timeout' }, '');

test.each([
  ['platform', timeOut],
  ["platform's record", () => new RecordLoader(timeOut, () => {}, { triesAgain: () => false }).loadOrThrow()],
])(
  'when the %s cannot say either how things stand, he reads only that of it, and what else has failed',
  async (_, dealNoAnswer) => {
    Toast.hideAll();
    Toast.fail('图片上传失败');
    const dealCatch = jest.fn();
    const pair = { requestPromise: timeOut, dealResponse() {}, dealNoAnswer };
    await new RequestRunner().run(() => pair, { dealCatch });
    const told = ['图片上传失败', '网络不佳，暂时无法确认是否已提交，请稍后再点一次'];
    expect(Toast.messages.map(({ text }) => text)).toEqual(told);
    expect(dealCatch).toHaveBeenCalledWith(expect.objectContaining({ why: 'unanswered' }));
  },
);

test.each([
  ['is told of', 'timeout', '请求超时，请稍后重试！'],
  ['would only repeat a tip that has just gone', 'lost', '尚未提交成功，请重试'],
] as const)('a question whose lost answer %s sends nothing and leaves nothing in doubt', async (_, kind, told) => {
  NetWorkStore.tipsBadNetWork();
  Toast.hideAll();
  const [send, dealNoAnswer] = [jest.fn(), jest.fn()];
  const requestPromise = async () => send(await beforeSending(transformResult('Price', { kind }, '')));
  await new RequestRunner().run(() => ({ requestPromise, dealResponse() {}, dealNoAnswer }));
  expect([send.mock.calls, dealNoAnswer.mock.calls, Toast.message?.text]).toEqual([[], [], told]);
});

test('a fault of ours after a log-out is looked up for nobody', async () => {
  const dealNoAnswer = jest.fn();
  const dealResponse = () => [session.end(), JSON.parse('')];
  await new RequestRunner().run(() => ({ requestPromise: async () => null, dealResponse, dealNoAnswer }));
  expect(dealNoAnswer).not.toHaveBeenCalled();
});

test.each<[string, () => unknown, string | undefined]>([
  ['has shown them', () => true, undefined],
  ['does nothing', () => {}, '手机号已注册'],
  ['fails itself', () => JSON.parse(''), '手机号已注册'],
])('fields at fault, and a handler that %s', async (_name, dealCatch, told) => {
  Toast.hideMessages();
  const asked = request();
  asked.reject(refusedFor('手机号已注册'));
  await new RequestRunner().run(() => asked.pair, { dealCatch });
  expect(Toast.message?.text).toBe(told);
});

test.each([
  ['银行卡已挂失', '银行卡已挂失'],
  ['', '验证失败'],
])('while a list complains, a failure of which he has read "%s" is told as "%s"', async (said, told) => {
  Toast.hideAll();
  const failure = new Failure('refused').tell(said);
  Toast.fail('服务器繁忙');
  await expect(Promise.reject(failure).catch(orSay('pay.ban_59' /* 验证失败 */))).rejects.toBe(failure);
  expect(Toast.messages.map(({ text }) => text).sort()).toEqual(['服务器繁忙', told].sort());
});

test.each([
  ['a refusal with a reason', new Failure('refused', '银行卡已挂失'), ['银行卡已挂失', '修改密码失败']],
  ['a refusal without one', new Failure('refused'), ['修改密码失败']],
  ['the end of the session', new Failure('dropped'), []],
])('a step that names itself, after %s', (_, failure, told) => {
  Toast.hideAll();
  tellWithReason(failure, '修改密码失败');
  expect(Toast.messages.map(({ text }) => text)).toEqual(told);
});
