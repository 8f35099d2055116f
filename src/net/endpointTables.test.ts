import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { argumentName, type Controller, endpointPath } from './endpoint';
import { countedLists } from './replies';
import { buildProxy } from './serviceGroup';
import timeouts from './timeouts.json';

const controllers = readdirSync(join(__dirname, 'proxies')).flatMap((file) =>
  Object.values<Controller>(require(`./proxies/${file}`)),
);

const paths = controllers.flatMap((table) => Object.keys(table.endpoints).map((name) => endpointPath(table, name)));

const queryFor = (params: readonly string[]) =>
  params.length > 1 ? Object.fromEntries(params.map((param) => [argumentName(param), param])) : params[0];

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

test('every rule about paths meets an endpoint', () => {
  const { longWindow, exempt } = timeouts.repeatFilter;
  const words = [...timeouts.rules.map((rule) => rule.filterCondition), ...Object.keys(longWindow), ...exempt];
  expect(words.filter((word) => !paths.some((path) => path.includes(word)))).toEqual([]);
  expect(countedLists.filter((list) => !paths.includes(`/api/services/${list}`))).toEqual([]);
});
