import { BugsnagHelper } from 'orvik-app-basic-module';
import { act, createElement } from 'react';
import { create } from 'react-test-renderer';
import { MissingRecord } from '@/components/MissingRecord';
import { UrlConfig } from '@/net/serviceConfig';
import { callBridge } from './bridge';
import { PageWebView } from './PageWebView';
import { PdfView } from './PdfView';
import { mayLoad, type PageRequest, pageSource } from './pageSource';

const OWN_PAGE = 'http://platform.test/Html/pay';

beforeAll(() => UrlConfig.setWebUrl('http://platform.test'));

test.each<[PageRequest, object | undefined]>([
  [{ url: '' }, undefined],
  [{ url: 'example.com/go?to=http://a.cn' }, { uri: 'https://example.com/go?to=http://a.cn' }],
  [{ url: 'example.com:8080/a' }, { uri: 'https://example.com:8080/a' }],
  [{ url: 'HTTPS://a.cn' }, { uri: 'HTTPS://a.cn' }],
  [{ url: 'a.cn', html: '<p>' }, { html: expect.stringMatching(/^<p>/) }],
  [
    { url: 'a.cn', method: 'PUT', body: { a: 1 } },
    { uri: 'https://a.cn', method: 'POST' },
  ],
])('the source of %j', (request, source) => expect(pageSource(request)).toEqual(source));

test.each([
  [{ 'a&': '1=2', b: [2] }, 'a%26=1%3D2&b=%5B2%5D&'],
  [null, ''],
  ['text', '"text"'],
  [undefined, undefined],
])('the body %j is sent as %s', (body, text) => {
  expect(pageSource({ url: 'a.cn', method: 'POST', body })).toHaveProperty('body', text);
});

test.each([
  ['https://a.cn', ['plain', 'advert', 'confidential']],
  [OWN_PAGE, ['plain', 'advert', 'confidential']],
  ['http://a.cn', ['plain', 'advert']],
  ['data:text/html,a', ['plain']],
  ['file:///data/token', []],
  ['JavaScript:alert(1)', []],
  ['intent://a#Intent;end', []],
  ['alipays://pay', []],
])('%s loads in pages of the kinds %j', (address, kinds) => {
  expect((['plain', 'advert', 'confidential'] as const).filter((kind) => mayLoad(address, kind))).toEqual(kinds);
});

test.each([
  ['gets no answer', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['is refused', async () => new Response('', { status: 502 })],
  ['hangs on a dead line', () => new Promise<Response>(() => {})],
])('a contract is shown after all when the question what it is %s at first', async (_name, fail) => {
  jest.useFakeTimers();
  const headers = { 'Content-Type': 'application/pdf' };
  globalThis.fetch = jest.fn(async () => new Response('', { headers })).mockImplementationOnce(fail);
  const url = 'http://platform.test/api/services/Auth/File/GetFile?Id=1';
  const { root } = await act(async () => create(createElement(PageWebView, { url })));
  await act(() => jest.advanceTimersByTimeAsync(20_000));
  await act(async () => root.findByType(MissingRecord).props.retry());
  expect(root.findAllByType(PdfView)).toHaveLength(1);
  jest.useRealTimers();
});

describe('the bridge', () => {
  const send = (message: unknown, url = OWN_PAGE) => {
    const heard: unknown[] = [];
    const hear = (event?: unknown) => heard.push(event);
    const data = typeof message === 'string' ? message : JSON.stringify(message);
    callBridge({ data, url }, { onPayComplete: hear, onRecvBF: hear, onFaceSucess: hear });
    return heard;
  };

  test('is there for trusted pages only', () => {
    const paid = { event: 'onPayComplete', status: true };
    expect(send(paid)).toEqual([{ status: true }]);
    for (const url of ['https://bank.test', 'null', 'about:blank']) expect(send(paid, url)).toEqual([]);
  });

  test('reads a result as a record or as its text, and drops what is no call', () => {
    const jsonResult = { eventName: 'onCloseH5' };
    expect(send({ event: 'onRecvBF', jsonResult })).toEqual([{ jsonResult }]);
    expect(send({ event: 'onRecvBF', jsonResult: JSON.stringify(jsonResult) })).toEqual([{ jsonResult }]);
    expect(['closeH5', 'null', '{"event":"constructor"}'].flatMap((text) => send(text))).toEqual([]);
  });

  test('reports the errors of a page without their queries', () => {
    const notify = jest.fn();
    BugsnagHelper.init(() => ({ notify }));
    send({ event: 'onMessageError', message: '' });
    send({ event: 'onMessageError', message: 'No answer from https://a.cn/pay?Token=secret at line 3' });
    expect(notify.mock.calls).toEqual([[new Error('CustomNativeWebview:No answer from https://a.cn/pay at line 3')]]);
  });
});
