import { ApiTokenService, Failure } from 'orvik-app-basic-module';
import { I18nManager } from '@/i18n/I18nManager';
import { appendFile, type LocalFile } from '@/platform/formFile';
import {
  argumentName,
  type Controller,
  type Endpoint,
  type EndpointTable,
  endpointPath,
  type ServiceProxy,
} from './endpoint';
import { HttpClient, type Outcome } from './HttpClient';
import { transformResult } from './replies';
import type { UploadControl } from './sendWithProgress';
import { UrlConfig } from './serviceConfig';

/** A file and the name under which it is sent. */
export interface ImageFile extends UploadControl {
  data: LocalFile;
  fileName: string;
}

/** Unwraps a value from records that hold nothing else. */
function eraseType(value: unknown): unknown {
  let inner = value;
  while (typeof inner === 'object' && inner !== null && 'value' in inner && Object.keys(inner).length <= 2) {
    inner = inner.value;
  }
  return inner;
}

/** Adds a query to an address that ends in "?"; a parameter's name may end in "!", which marks it as required. */
export function GenerateUrl(url: string, params: readonly string[], args: readonly unknown[]) {
  return params.reduce((sofar, param, index) => {
    const name = param.replace('!', '');
    const value = eraseType(args[index]);
    const isMissing = value === null || value === undefined;
    if (isMissing && name !== param) throw new Error(`The parameter '${name}' must be defined and cannot be null.`);
    // A field that was empty in the platform's own record need not be sent back.
    if (isMissing || value === '') return sofar;
    const values = Array.isArray(value) ? value : [typeof value === 'object' ? JSON.stringify(value) : value];
    return sofar + values.map((one) => `${name}=${encodeURIComponent(String(one))}&`).join('');
  }, url);
}

const commonHeaders = (token: string) => ({
  Authorization: `Bearer ${token}`,
  isapp: 'true',
  'Accept-Language': I18nManager.getCurLan().name || 'zh-CN',
});

async function formOf(parts: readonly string[], args: readonly unknown[]) {
  const [file, ...texts] = args;
  const form = new FormData();
  const { data, fileName } = file as ImageFile;
  await appendFile(form, parts[0] ?? '', data, fileName || 'File');
  texts.forEach((text, index) => {
    form.append(parts[index + 1] ?? '', String(text));
  });
  return form;
}

/** The parameters that a call is about, and their values in the same order. */
function queryOf(params: readonly string[], args: readonly unknown[], absentFails: boolean) {
  const [first] = args;
  const single = args.length > 0 ? { [argumentName(params[0] ?? '')]: first } : {};
  const passed: Record<string, unknown> = params.length > 1 ? { ...(first as object) } : single;
  const named = absentFails ? params : params.filter((param) => argumentName(param) in passed);
  return [named, named.map((param) => passed[argumentName(param)])] as const;
}

/** Fails at once when an argument is missing; otherwise what the platform sends. */
function requestOf(endpoint: Endpoint, url: string, args: readonly unknown[], absentFails: boolean) {
  const { verb, params, multipart, accept } = endpoint;
  const headers: Record<string, string> = accept === false ? {} : { Accept: 'text/plain' };
  if (multipart) {
    multipart.forEach((part, index) => {
      if (args[index] === undefined || args[index] === null) {
        throw new Error(`The parameter '${part.charAt(0).toLowerCase()}${part.slice(1)}' cannot be null.`);
      }
    });
    return {
      url,
      verb,
      headers,
      content: () => formOf(multipart, args),
      control: args[0] as UploadControl,
    };
  }
  if (params)
    return { url: GenerateUrl(`${url}?`, ...queryOf(params, args, absentFails)).replace(/[?&]$/, ''), verb, headers };
  if (!('body' in endpoint)) return { url, verb, headers };
  return {
    url,
    verb,
    headers: { ...headers, 'Content-Type': 'application/json-patch+json' },
    content: async () => JSON.stringify(args[0]),
  };
}

const drop = () => Promise.reject(new Failure('dropped'));

/** Makes the methods of a controller's table. They keep the base URL of this moment. */
export function buildProxy<Table extends EndpointTable>(controller: Controller<Table>): ServiceProxy<Table> {
  const baseUrl = UrlConfig.APP_API;
  const http = new HttpClient();

  const call = (method: string, endpoint: Endpoint, args: readonly unknown[]) => {
    const request = requestOf(endpoint, baseUrl + endpointPath(controller, method), args, controller.absentFails);
    const token = ApiTokenService.getToken();
    const headers = { ...request.headers, ...commonHeaders(token) };
    const send = (body?: string | FormData) =>
      http.fetch(
        request.url,
        { method: request.verb, headers, body },
        { changes: endpoint.changes, timeout: endpoint.timeout, ...request.control },
      );
    // A file of the phone may have gone by the time it is read.
    const unreadable = (error: unknown): Outcome => ({ kind: 'error', message: String(error) });
    const outcome = request.content ? request.content().then(send, unreadable) : send();
    const read = (end: Outcome) => transformResult(request.url, end, token, endpoint);
    return outcome.then((end) => {
      // A visitor's request still counts after his login: the login itself is such a request.
      if (!token || token === ApiTokenService.getToken()) return read(end);
      // The driver has logged out since. The answer concerns neither the login screen nor the next driver.
      return endpoint.isPublic ? read(end).catch(drop) : drop();
    });
  };

  return Object.fromEntries(
    Object.entries(controller.endpoints).map(([method, endpoint]) => [
      method,
      (...args: unknown[]) => call(method, endpoint, args),
    ]),
  ) as unknown as ServiceProxy<Table>;
}

type Group<Getters extends Record<string, Controller>> = {
  [Getter in keyof Getters]: () => ServiceProxy<Getters[Getter]['endpoints']>;
};

/** Gives each controller's proxy, which is made when it is first asked for and kept for the run. */
export function serviceGroup<const Getters extends Record<string, Controller>>(getters: Getters): Group<Getters> {
  const proxies = new Map<string, unknown>();
  return Object.fromEntries(
    Object.entries(getters).map(([getter, controller]) => [
      getter,
      () => {
        if (!proxies.has(getter)) proxies.set(getter, buildProxy(controller));
        return proxies.get(getter);
      },
    ]),
  ) as Group<Getters>;
}
