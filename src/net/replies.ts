import { ApiTokenService, Failure, NetWorkStore, withoutQueries } from 'orvik-app-basic-module';
import { DateFormat, formatDate } from 'orvik-app-basic-module/dates';
import { t } from '@/i18n/I18nManager';
import type { ApiResponse, PagedResult } from '@/model/api';
import { isRecord, numberIs } from '@/utils/values';
import type { Endpoint } from './endpoint';
import type { Outcome } from './HttpClient';

/**
 * For the `catch` of a request for one record: gives nothing when the platform no longer has the record. Some endpoints
 * answer so by themselves.
 */
export const nothingIfGone = (reason: unknown) => {
  if (Failure.is(reason, 'gone')) return undefined;
  throw reason;
};

/** The rows of a page. Fails when there is no answer: then nobody knows whether the wanted row exists. */
export async function rowsOf<Row>(request: Promise<PagedResult<Row> | null | undefined>) {
  const page = await request;
  if (!page) throw new Failure('unanswered');
  return page.items ?? [];
}

/** Whether a call failed without a clear refusal: the platform may then have done what was asked. */
export const isUnanswered = (reason: unknown) => Failure.is(reason, 'unanswered', 'doubtful');

/** Words by which the client knows some of the platform's refusals. They are Chinese in every language. */
const FENCE = '电子围栏';
const NO_DATA = '数据不存在';

type Answer = Extract<Outcome, { kind: 'response' }>;

let onRefusedToken = (_token: string) => {};

/** The shell sets what happens when the platform refuses a driver's token, or a request that has none. */
export const connectRefusedToken = (handler: typeof onRefusedToken) => {
  onRefusedToken = handler;
};

/** The platform has refused this token. Nothing happens if the driver has logged in again since. */
export function refuseToken(token: string) {
  if (token !== ApiTokenService.getToken()) return;
  ApiTokenService.removeToken().catch(() => {});
  onRefusedToken(token);
}

const pathOf = (url: string) => url.split('?', 1)[0] ?? '';

/** The failure, with what the crash reporter is to hear of it. */
function reported(failure: Failure, url: string, code: string | number, response = '') {
  const path = pathOf(url);
  // The crash reporter groups errors by name and line, and all of these are made in this line.
  const name = `${path.slice(path.lastIndexOf('/') + 1)} ${code}`;
  failure.cause = Object.assign(new Error(`url:${path},code:${code},response:${response}`), { name });
  return failure;
}

/** The platform may quote an address in its message, and its query could hold the driver's phone number. */
const fail = (message: string, why: Failure['why'] = 'refused') => new Failure(why, withoutQueries(message));

const textOr = (message: unknown, fallback: string) => (typeof message === 'string' && message) || fallback;

/** The body of an answer: nothing when it is empty, a record without members when it is no JSON record. */
function readBody(text: string): Partial<ApiResponse<unknown>> | undefined {
  if (!text) return undefined;
  try {
    const body = JSON.parse(text);
    return typeof body === 'object' && body !== null ? body : {};
  } catch {
    return {};
  }
}

/** A time that is not set (it has the year 1), or one that is written with a "T". */
const ODD_TIME = /^(0001-01-01|\d{4}-\d\d-\d\dT)[\d:.T ]*(Z|[+-]\d\d:\d\d)?$/;

/**
 * Takes nulls out of lists and unset times out of records, at any depth, so that nobody else has to expect them; and
 * writes all times alike. Only a record's `timestamp` stays as it came, because it is sent back. Records are changed in
 * place: long lists pass here on cheap phones.
 */
function tidied(value: unknown): unknown {
  if (typeof value === 'string')
    return ODD_TIME.test(value) ? formatDate(value, DateFormat.second) || undefined : value;
  if (Array.isArray(value)) return value.filter((item) => item !== null).map(tidied);
  if (isRecord(value)) for (const name in value) if (name !== 'timestamp') value[name] = tidied(value[name]);
  return value;
}

/** Whether the result is a list, or a page of one, if the endpoint promises that. It may also be missing. */
function isOfForm(expected: unknown, result: unknown, url: string) {
  if (!expected || result === undefined) return true;
  if (Array.isArray(expected)) return Array.isArray(result);
  const { items, totalCount } = result as PagedResult<unknown>;
  if (items) return Array.isArray(items);
  const skipCount = Number(/[?&]SkipCount=(\d+)/.exec(url)?.[1] ?? 0);
  // The list may be missing on a page without rows, but not when the count says that there are some.
  return (items === null || totalCount !== undefined) && !(Number(totalCount) > skipCount);
}

/** When a list is promised and something else comes, the report names at most this many of its fields. */
const MOST_FIELDS = 20;

/** Turns the end of a request into the endpoint's result, or into a failure that says what there is to tell. */
export async function transformResult(
  url: string,
  outcome: Outcome,
  token: string,
  endpoint: Partial<Endpoint> = {},
): Promise<unknown> {
  if (outcome.kind !== 'response') throw withoutAnswer(url, outcome, endpoint);
  if (outcome.status !== 200) {
    const failure = refused(url, outcome, token, endpoint);
    if (leavesDoubt(outcome, endpoint))
      failure.why = isExplained(outcome) && failure.why !== 'gone' ? 'doubtful' : 'unanswered';
    throw failure;
  }

  const body = readBody(outcome.text);
  const result = body?.result as { ret?: number; error?: string } | null | undefined;
  if (body?.success && numberIs(result?.ret, -1))
    throw fail(textOr(result?.error, t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */)));
  const isOdd = Boolean(body?.success) && !isOfForm(endpoint.result, result ?? undefined, url);
  if (!body?.success || isOdd) {
    const message = textOr(body?.error?.message, t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */));
    const failure = fail(message, body?.success === false ? 'refused' : 'unanswered');
    throw reported(failure, url, 200, isOdd ? `fields ${Object.keys(result ?? {}).slice(0, MOST_FIELDS)}` : message);
  }
  return tidied(result);
}

/** The platform refuses with a 4xx, or with a 500 that says why. Any other status is a gateway's, or a crash. */
function leavesDoubt(outcome: Answer, { refusesInResult }: Partial<Endpoint>) {
  if (outcome.status === 500) return refusesInResult || !isExplained(outcome);
  return outcome.status < 400 || outcome.status > 500;
}

const isExplained = ({ status, text }: Answer) => status === 500 && textOr(readBody(text)?.error?.message, '') !== '';

/** The fields at fault. Those without a text are left out: there is nothing to show. */
function faultsIn(errors: unknown): Failure['faults'] {
  if (!Array.isArray(errors)) return [];
  return errors
    .filter((error) => textOr(error?.errorMessage, ''))
    .map(({ memberNames, errorMessage }) => ({
      memberNames: Array.isArray(memberNames) ? memberNames.filter((name) => typeof name === 'string') : [],
      errorMessage,
    }));
}

function withoutAnswer(url: string, outcome: Exclude<Outcome, Answer>, { lostText }: Partial<Endpoint>): Failure {
  switch (outcome.kind) {
    case 'stopped':
      return new Failure('dropped');
    case 'timeout': {
      const failure = fail(t('appDriverHint:toast.networkTimeout' /* 请求超时，请稍后重试！ */), 'unanswered');
      return reported(failure, url, t('appDriverHint:toast.api_def83' /* 超时 */));
    }
    case 'error': {
      const failure = fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */), 'unanswered');
      return reported(failure, url, '', outcome.message);
    }
    case 'offline':
    case 'lost': {
      const why = outcome.kind === 'lost' ? 'unanswered' : 'refused';
      if (lostText) return fail(t(lostText), why);
      // The phone may be online and the server out of reach all the same.
      const say = () => (NetWorkStore.isConnected ? NetWorkStore.tipsBadNetWork() : NetWorkStore.tipsNoNetWork());
      return Object.assign(new Failure(why), { say });
    }
  }
}

function refused(
  url: string,
  { status, text }: Answer,
  token: string,
  { ownsFence, isPublic }: Partial<Endpoint>,
): Failure {
  switch (status) {
    case 401: {
      const failure = reported(new Failure('dropped'), url, status);
      // A visitor is led to the login only by a request that he has made himself.
      if (!token) failure.say = () => void (isPublic || refuseToken(token));
      else if (token === ApiTokenService.getToken()) {
        // Reported now: the log-out drops the callers that would report it.
        failure.report();
        refuseToken(token);
      }
      return failure;
    }
    case 404:
      return reported(fail(t('appDriverHint:toast.notFindSource' /* 找不到资源 */)), url, status);
    case 997:
      return fail(t('appDriverHint:toast.routingError' /* 请求路由报错 */));
    case 998:
      return fail(t('appDriverHint:toast.downstreamServerError' /* 下游服务报错或下游服务不存在 */));
  }

  const body = readBody(text);
  const unexplained = status === 403 ? 'noPermission' : 'serverBusy';
  const message = textOr(body?.error?.message, t(`appDriverHint:toast.${unexplained}`));
  const explained = (failure: Failure) => (body ? reported(failure, url, status, message) : failure);
  switch (status) {
    case 400: {
      const paramsError = t('appDriverHint:toast.paramsError' /* 参数格式错误 */);
      if (!body) return reported(fail(paramsError), url, status, paramsError);
      const faults = faultsIn(body.error?.validationErrors);
      const failure =
        faults.length > 0 ? new Failure('invalid', '', faults) : fail(textOr(body.error?.message, paramsError));
      return reported(failure, url, status, JSON.stringify(faults));
    }
    case 403:
      return explained(message === NO_DATA ? new Failure('gone') : fail(message));
    case 500:
      if (message === NO_DATA) return explained(new Failure('gone'));
      if (!message.includes(FENCE)) return explained(fail(message));
      return explained(
        ownsFence ? new Failure('tooFar', '', [{ memberNames: [], errorMessage: message }]) : fail(message, 'tooFar'),
      );
    case 999:
      return explained(fail(message));
    default:
      return reported(fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */)), url, status);
  }
}
