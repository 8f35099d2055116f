import { ApiTokenService, BugsnagHelper, NetWorkStore, Toast } from 'orvik-app-basic-module';
import { t } from '../i18n/I18nManager';
import type { ApiResponse, ValidationError } from '../model/api';
import type { Outcome } from './HttpClient';
import { RequestFilter } from './RequestFilter';
import type { Answer } from './sendWithProgress';

/**
 * Why a call failed, as its caller gets it: mostly an empty list, since the driver has been told already;
 * the fields at fault of a refused form; or the server's words about the electronic fence.
 */
export type Rejection = readonly ValidationError[] | string;

/** Words in the server's messages that decide what happens; they stay whatever the language. */
const FENCE = '电子围栏';
const NO_DATA = '数据不存在';

/** Lists whose readers need their count; from any other path a counted answer is an error. */
const countedLists = [
  'Bill/Consignment/GetListOfDriver',
  'Auth/Car/GetDriverTeamAllCarr',
  'Auth/DriverTeam/GetDriverTeamAudteStatusList',
  'Auth/FeedBack/GetList',
  'Auth/Car/GetDriverBindCar',
  'Bill/EvaluateService/GetConsignmentEvaluateListFromShipper',
  'Bill/Agreement/GetAgreementTemps',
  'Auth/Car/GetAppAuditedEnterpriseData',
  'Bill/Scramble/GetScrambleList',
  'Bill/Scramble/GetScrambleHistoryList',
  'Bill/Scramble/GetScrambleNoticeList',
  'Bill/Scramble/GetDriverScrambleAnnouncementByDriver',
  'Bill/SettleAccount/GetDriverAppFeeList',
  'Bill/SettleAccount/GetDriverAppPayerAccountList',
  'Bill/SettleAccount/GetDriverAppSettleAccountList',
  'Bill/SettleAccount/GetDriverAppReceiveMoneyList',
  'Bill/SettleAccount/GetAppReceiveMoneyList',
  'PayCenter/Wallet/GetBankCardList',
  'PayCenter/Wallet/GetOrgList',
  'Auth/Car/GetDefCarList',
  'Auth/Car/GetNoUseCarList',
  'Auth/DriverTeam/GetDrverTeamList',
  'Auth/DriverTeam/GetAppDriverTeamList',
  'Bill/EvaluateService/GetConsignmentEvaluateList',
];

let onRefusedToken = () => {};

/** The shell says what follows when the server no longer takes the driver's token. */
export const connectRefusedToken = (handler: () => void) => {
  onRefusedToken = handler;
};

const withoutQuery = (url: string) => url.split('?', 1)[0] ?? '';

function report(url: string, code: string | number, response = '') {
  const message = `url:${withoutQuery(url)},code:${code},response:${response}`;
  BugsnagHelper.notify(new Error(message.replace(/1\d{10}/g, '***')));
}

const fail = (message: string | undefined, seconds?: number): readonly [] => {
  if (message) Toast.fail(message, seconds);
  return [];
};

/** The body of an answer: nothing when it is empty, a record without members when it is no JSON record. */
async function readBody(response: Answer): Promise<Partial<ApiResponse<unknown>> | undefined> {
  try {
    const text = await response.text();
    if (!text) return undefined;
    const body = JSON.parse(text);
    return typeof body === 'object' && body !== null ? body : {};
  } catch {
    return {};
  }
}

/** Turns the end of a request into the endpoint's result or a rejection; the driver hears of it once, here. */
export async function transformResult(url: string, outcome: Outcome, token: string): Promise<unknown> {
  if (outcome.kind !== 'response') throw withoutAnswer(url, outcome);
  const { response } = outcome;
  if (response.status !== 200) throw await refused(url, response, token);

  const body = await readBody(response);
  const result = body?.result as { ret?: number; error?: string; totalCount?: number } | null | undefined;
  if (!body?.success) {
    const message = body?.error?.message || t('appDriverHint:toast.goWrong');
    report(url, 200, message);
    throw fail(message);
  }
  if (result?.ret === -1) throw fail(result.error);
  RequestFilter.releaseRepeatUrlTime(url);
  if (Number(result?.totalCount) > 0 && !countedLists.some((path) => url.includes(path))) {
    throw fail(`${withoutQuery(url)} :totalCount is not 0`, 5);
  }
  return result;
}

function withoutAnswer(url: string, outcome: Exclude<Outcome, { kind: 'response' }>): Rejection {
  switch (outcome.kind) {
    case 'repeat':
      return [];
    case 'timeout':
      report(url, t('appDriverHint:toast.api_def83'));
      return fail(t('appDriverHint:toast.networkTimeout'));
    case 'error':
      report(url, '', outcome.message);
      return fail(t('appDriverHint:toast.goWrong'));
    case 'offline':
      if (url.includes('/Auth/Login/PostLogin')) return fail(t('appDriverHint:toast.networkNotLink'));
      // The phone may be online and the server out of reach all the same.
      if (NetWorkStore.isConnected) NetWorkStore.tipsBadNetWork();
      else NetWorkStore.tipsNoNetWork();
      return [];
  }
}

async function refused(url: string, response: Answer, token: string): Promise<Rejection> {
  const { status } = response;
  switch (status) {
    case 401:
      report(url, status);
      // The driver may have logged in again since: then only this call has failed.
      if (token === ApiTokenService.getToken()) {
        void ApiTokenService.removeToken();
        onRefusedToken();
      }
      return [];
    case 404:
      report(url, status);
      return fail(t('appDriverHint:toast.notFindSource'));
    case 997:
      return fail(t('appDriverHint:toast.routingError'));
    case 998:
      return fail(t('appDriverHint:toast.downstreamServerError'));
  }

  const body = await readBody(response);
  const message = body?.error?.message || t('appDriverHint:toast.serverBusy');
  switch (status) {
    case 400: {
      if (!body) {
        report(url, status, t('appDriverHint:toast.paramsError'));
        return fail(t('appDriverHint:toast.paramsError'));
      }
      const errors = body.error?.validationErrors;
      report(url, status, JSON.stringify(errors ?? []));
      // A form shows these on its rows.
      return errors?.length ? errors : fail(body.error?.message || t('appDriverHint:toast.paramsError'));
    }
    case 403:
      if (!body) return fail(t('appDriverHint:toast.noPermission'));
      report(url, status, message);
      return message === NO_DATA ? [] : fail(message);
    case 500:
      if (!body) return fail(t('appDriverHint:toast.serverBusy'));
      report(url, status, message);
      if (message === NO_DATA) return [];
      if (!message.includes(FENCE)) return fail(message);
      if (!url.includes('/Bill/Scramble/DriverSubmitScramble')) Toast.fail(message);
      return message;
    case 999:
      if (body) report(url, status, message);
      return fail(message);
    default:
      report(url, status);
      return fail(t('appDriverHint:toast.goWrong'));
  }
}
