import { ApiTokenService, Failure, Toast } from 'orvik-app-basic-module';
import { HttpClient } from './HttpClient';
import { GenerateUrl } from './serviceGroup';
import { AuthApi, BillReview } from './services';

const send = jest.fn(async (_url: string, _options: RequestInit) => new Response('{"success":true}'));

beforeEach(() => {
  send.mockClear();
  globalThis.fetch = send as never;
});

const sent = () =>
  send.mock.calls.map(([url, options]) => [options.method, url.replace(/^.*services/, ''), options.body]);

test.each([
  [['a', 'b', 'c'], [undefined, 0, false], 'b=0&c=false&'],
  [['a!'], [''], ''],
  [['a', 'b'], [null, 1], 'b=1&'],
  [['id'], [[1, 2]], 'id=1&id=2&'],
  [['a'], [{ value: { value: 5 } }], 'a=5&'],
  [['a'], [{ x: 1, y: 2, z: '京A·12345' }], `a=${encodeURIComponent('{"x":1,"y":2,"z":"京A·12345"}')}&`],
])('the query of %j with %j', (params, args, query) => {
  expect(GenerateUrl('?', params, args)).toBe(`?${query}`);
});

test('a missing value fails at once, and nothing is sent', () => {
  const login = AuthApi.getLoginService();
  expect(() => login.getWxOpenId({ wxcode: null as never, terminalWxType: 'driver', isDriver: '1' })).toThrow(
    "'wxcode' must be defined",
  );
  expect(send).not.toHaveBeenCalled();
});

test('a required value that is not passed at all fails only where the table says so', async () => {
  const withoutArguments = (method: unknown) => method as () => Promise<unknown>;
  expect(withoutArguments(AuthApi.getLoginService().getWxOpenId)).toThrow("'wxcode' must be defined");
  await withoutArguments(BillReview.getConsignmentService().getListOfDriver)();
  expect(sent()).toEqual([['GET', '/Bill/Consignment/GetListOfDriver', undefined]]);
});

test('an upload sends the file first, and an empty text as an empty part', async () => {
  const upload = jest
    .spyOn(HttpClient.prototype, 'fetch')
    .mockResolvedValueOnce({ kind: 'response', status: 200, text: '{"success":true}' });
  send.mockResolvedValueOnce({ blob: async () => new Blob(['picture']) } as Response);
  const file = { data: { uri: 'blob:photo', type: 'image/png', name: 'image.jpg' }, fileName: '' };
  await AuthApi.getFileServiceProxyService().uploadFile(file, 'headPic', '', '1234567890', '1700000000');
  const form = upload.mock.lastCall?.[1]?.body;
  const parts = [...(form as unknown as Iterable<[string, string | File]>)];
  expect(parts.map(([name, part]) => `${name}=${typeof part === 'string' ? part : part.name}`)).toEqual([
    'File=File',
    'Scope=headPic',
    'timeSpan=',
    'Rax=1234567890',
    'TimeUtc=1700000000',
  ]);
});

test('each shape of request goes out as the server expects it', async () => {
  ApiTokenService.setToken('abc');
  await AuthApi.getLoginService().autoLogin();
  await BillReview.getConsignmentService().getListOfDriver({
    isRunningOnly: false,
    queryKey: undefined,
    consignmentStatus: 'onRoad',
    maxResultCount: 10,
  });
  await AuthApi.getAccountService().cancellAccountStatus();
  await BillReview.getOilCardService().getMyOilCard({ belong: '', isRefresh: false });
  expect(sent()).toEqual([
    ['GET', '/Auth/Login/AutoLogin', undefined],
    [
      'GET',
      '/Bill/Consignment/GetListOfDriver?Condition.ConsignmentStatus=onRoad&Condition.IsRunningOnly=false&MaxResultCount=10',
      undefined,
    ],
    ['POST', '/Auth/Account/CancellAccountStatus', undefined],
    ['PUT', '/Bill/OilCard/GetMyOilCard', '{"belong":"","isRefresh":false}'],
  ]);
  expect(send.mock.calls[3]?.[1].headers).toEqual({
    Accept: 'text/plain',
    'Content-Type': 'application/json-patch+json',
    Authorization: 'Bearer abc',
    isapp: 'true',
    'Accept-Language': 'zh-CN',
  });
});

test.each<[what: string, time: number, call: () => Promise<unknown>, sent: number]>([
  [
    'whether a grab is won',
    8000,
    () => BillReview.getScrambleService().driverSearchScramble({ randomGuid: 'g', scrambleId: 's', carId: 'c' }),
    2,
  ],
  ['fuel', 8000, () => BillReview.getOilCardService().driverConsume({ si_id: 1, car_no: 'A123' }), 1],
  ['the words on a photo', 20_000, () => BillReview.getOcrService().bankCardOcrByUrl('photo'), 2],
])(
  'while the line hangs, who asks for %s again within %i ms sends as its row says',
  async (_what, time, call, count) => {
    jest.useFakeTimers();
    send.mockImplementation(() => new Promise(() => {}));
    const onEnd = jest.fn();
    call().catch(onEnd);
    await jest.advanceTimersByTimeAsync(400);
    call().catch(() => {});
    await jest.advanceTimersByTimeAsync(time - 401);
    expect([send.mock.calls.length, onEnd.mock.calls.length]).toEqual([count, 0]);
    await jest.advanceTimersByTimeAsync(1);
    expect(onEnd).toHaveBeenCalled();
    await jest.runAllTimersAsync();
    jest.useRealTimers();
  },
);

// Never called: the type check is the test.
void ((service: ReturnType<typeof BillReview.getConsignmentService>) => {
  // @ts-expect-error: several values have names
  service.getListOfDriver(0, 20, true);
  // @ts-expect-error: the status is required
  service.getListOfDriver({ maxResultCount: 10 });
  // @ts-expect-error: so is the number of rows
  service.getListOfDriver({ consignmentStatus: 'onRoad' });
  // @ts-expect-error: there is no such parameter
  service.getListOfDriver({ consignmentStatus: 'onRoad', maxResultCount: 10, searchKey: '' });
});

test.each([
  [{}, false],
  ['none', false],
  [null, true],
  [[{}], true],
])('%j is taken where a list should be: %s', async (result, isTaken) => {
  send.mockResolvedValueOnce(new Response(JSON.stringify({ success: true, result })));
  const [end] = await Promise.allSettled([AuthApi.getCarService().getCurrentCar(true)]);
  expect(end).toMatchObject(
    isTaken ? { status: 'fulfilled', value: result } : { status: 'rejected', reason: { why: 'unanswered' } },
  );
});

const area = () => AuthApi.getLoginService().getLoginArea();
const settings = () => AuthApi.getSysConfigService().getSysConfig();

test.each<
  [who: string, token: string, later: string, ask: () => Promise<unknown>, answer: string, failure: string | undefined]
>([
  ['a driver who is still there', 'his', 'his', area, 'taken', '服务器繁忙，请稍后重试'],
  ['a driver who has left', 'his', '', area, 'dropped', undefined],
  ['the driver before', 'his', 'another', area, 'dropped', undefined],
  ['a visitor who has logged in since', '', 'his', area, 'taken', '服务器繁忙，请稍后重试'],
  ['a driver who has left, and is the same for everybody', 'his', '', settings, 'taken', undefined],
])('what becomes of an answer that was meant for %s', async (_who, token, later, ask, answer, told) => {
  Toast.hideMessages();
  const askBefore = (status: number, body: string) => {
    send.mockResolvedValueOnce(new Response(body, { status }));
    ApiTokenService.setToken(token);
    const end = ask().catch((reason) => Failure.of(reason).tell().why);
    ApiTokenService.setToken(later);
    return end;
  };
  expect(await askBefore(200, '{"success":true,"result":"taken"}')).toBe(answer);
  await askBefore(500, '');
  expect(Toast.message?.text).toBe(told);
});
