import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { argumentName, type Controller, type Endpoint, endpointPath } from './endpoint';
import { buildProxy } from './serviceGroup';
import { AuthApi, BillReview, PayCenter } from './services';

const controllers = readdirSync(join(__dirname, 'proxies')).flatMap((file) =>
  Object.values<Controller>(require(`./proxies/${file}`)),
);

const paths = controllers.flatMap((table) => Object.keys(table.endpoints).map((name) => endpointPath(table, name)));

const queryFor = (params: readonly string[]) =>
  params.length > 1 ? Object.fromEntries(params.map((param) => [argumentName(param), param])) : params[0];

const oil = BillReview.getOilCardService;
const accept = 'text/plain';
const json = 'application/json-patch+json';

// What the server takes, written out: a slip in a table changes the request and not these lines.
test.each<[request: string, call: () => Promise<unknown>, rest: { accept?: string; type?: string; body?: string }]>([
  [
    'GET Bill/OilCard/DriverConsume?DriverId=d1&si_id=0&car_no=A123&OilCardNumber=88&fuel_no=92&money=300.5&_=7',
    () =>
      oil().driverConsume({ money: 300.5, fuel_no: 92, oilCardNumber: '88', car_no: 'A123', si_id: 0, driverId: 'd1' }),
    { accept },
  ],
  ['POST Bill/OilCard/ValidPayPassword?password=e10adc', () => oil().validPayPassword('e10adc'), { accept }],
  ['POST Bill/OilCard/DriverOilCard', () => oil().driverOilCard(), {}],
  [
    'POST PayCenter/Wallet/Sign_Pay_Entrust',
    () => PayCenter.getWalletService().sign_Pay_Entrust({}),
    { accept, type: json, body: '{}' },
  ],
  [
    'POST Bill/AggregationPay/RefreshOrder',
    () => BillReview.getAggregationPayService().refreshOrder('p1'),
    { accept, type: json, body: '"p1"' },
  ],
  [
    'POST Bill/AgreementInfoService/HasAgreement?billcode=YD1',
    () => BillReview.getAgreementInfoService().hasAgreement('YD1'),
    { accept },
  ],
  [
    'DELETE Auth/File/DeleteDiskFile?listid=a&listid=b',
    () => AuthApi.getFileServiceProxyService().deleteDiskFile(['a', 'b']),
    {},
  ],
  [
    'GET Bill/Scramble/GetScrambleList?Condition.DriverLongitude=117&Condition.DriverLatitude=36' +
      '&Condition.TimeStart=2024-01-01&Condition.TimeEnd=2024-01-31&SkipCount=0&MaxResultCount=10',
    () =>
      BillReview.getScrambleService().getScrambleList({
        driverLatitude: 36,
        driverLongitude: 117,
        timeStart: '2024-01-01',
        timeEnd: '2024-01-31',
        skipCount: 0,
        maxResultCount: 10,
      }),
    { accept },
  ],
])('%s', async (request, call, rest) => {
  const send = jest.fn(async (_url: string, _options: RequestInit) => new Response('{"success":true}'));
  globalThis.fetch = send as never;
  jest.spyOn(Date, 'now').mockReturnValue(7);
  await call();
  const [url = '', { method, headers, body } = {}] = send.mock.lastCall ?? [];
  const { Accept, 'Content-Type': type } = headers as Record<string, string>;
  expect(`${method} ${url.split('/api/services/')[1]}`).toBe(request);
  expect({ accept: Accept, type, body }).toEqual(rest);
});

test.each([
  ['car_no', () => oil().driverConsume({ si_id: 1, car_no: undefined as never })],
  ['si_id', () => oil().driverConsume({ si_id: undefined as never, car_no: 'A123' })],
])('refuelling without %s fails before it is sent', (name, call) => {
  expect(call).toThrow(`'${name}' must be defined`);
});

test('no two parameters of a row go by the same name', () => {
  const rows = controllers.flatMap((table) => Object.values(table.endpoints));
  expect(rows.filter(({ params = [] }) => new Set(params.map(argumentName)).size < params.length)).toEqual([]);
});

test('every row sends one request to a path of its own, with a body only where its verb may have one', async () => {
  const sent: string[] = [];
  globalThis.fetch = (async (url: string, options: RequestInit) => {
    const request = new Request(url, options);
    sent.push(new URL(request.url).pathname);
    return new Response('{"success":true}');
  }) as never;

  for (const table of controllers) {
    const proxy = buildProxy(table) as Record<string, (...args: unknown[]) => Promise<unknown>>;
    for (const [name, { params, multipart }] of Object.entries(table.endpoints)) {
      if (!multipart) await proxy[name]?.(params ? queryFor(params) : {});
    }
  }
  expect(sent).toEqual(paths.filter((path) => !path.endsWith('/UploadFile')));
  expect(new Set(paths).size).toBe(paths.length);
  expect(sent.filter((path) => !path.startsWith('/api/services/'))).toEqual(['/Bill/PayArouse/HasAppWallet']);
});

test('what is named a question is one, whatever its verb', () => {
  const rows = controllers.flatMap((table) => Object.entries<Endpoint>(table.endpoints));
  const changes = rows.filter(([, { verb, changes = verb !== 'GET' }]) => changes);
  expect(changes.filter(([name]) => /^(get|has)[A-Z]|Search|Ocr/.test(name)).map(([name]) => name)).toEqual([]);
});
