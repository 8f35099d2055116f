import { type Controller, type Endpoint, type EndpointResult, type EndpointTable, endpointPath } from '@/net/endpoint';
import type { Driver } from './account/records';
import type { Need } from './needs';
import type { PlatformState } from './state';

/**
 * Answers for a driver who is logged in; everybody else gets a 401. An endpoint that takes nothing is answered by
 * a function. Any other first says what is always sent to it, and is not asked without that:
 *
 *     getMessagesList: { needs: { 'Condition.SendMethod': 'app', ...paging }, reply: ({ state, query }) => … }
 */
export const answer =
  <Table extends EndpointTable>(controller: Controller<Table>) =>
  (answers: { [Method in keyof Table]?: Answer<Table[Method], DriverCall<Table[Method]>> }) =>
    rows(controller, answers, true);

export const answerAnyone =
  <Table extends EndpointTable>(controller: Controller<Table>) =>
  (answers: { [Method in keyof Table]?: Answer<Table[Method], Call<Table[Method]>> }) =>
    rows(controller, answers, false);

/** What a request brings to the endpoint that answers it. */
export interface Call<Row> {
  state: PlatformState;
  /** Where the client has reached the platform. */
  origin: string;
  /** Nobody for a guest. */
  driver: Driver | undefined;
  /** A missing parameter is the empty text. A list is sent as one parameter for each element; here commas join them. */
  query: Record<ParamNames<Row>, string>;
  body: Row extends { body: infer Body } ? Body : undefined;
  parts: { [Name in PartNames<Row>]?: string | File };
}

export interface DriverCall<Row> extends Call<Row> {
  driver: Driver;
  token: string;
}

export interface AnsweredEndpoint extends Endpoint {
  path: string;
  needsLogin: boolean;
  needs: Record<string, Need>;
  reply: Reply<unknown, DriverCall<unknown>>;
}

type Names<List> = List extends readonly (infer Name extends string)[] ? Name : never;
type Bare<Name> = Name extends `${infer Start}!` ? Start : Name;
type ParamNames<Row> = Row extends { params: infer List } ? Bare<Names<List>> : never;
type PartNames<Row> = Row extends { multipart: infer List } ? Names<List> : never;

type Needs<Row> = Row extends { body: infer Body extends object }
  ? { [Name in keyof Body]?: Need<Extract<Body[Name], string | number | boolean>> }
  : { [Name in ParamNames<Row> | PartNames<Row>]?: Need };

type Reply<Row, Request> = (call: Request) => EndpointResult<Row> | Promise<EndpointResult<Row>>;

type Answer<Row, Request> = Row extends { params: unknown } | { body: unknown } | { multipart: unknown }
  ? { needs: Needs<Row>; reply: Reply<Row, Request> }
  : Reply<Row, Request>;

const rows = (controller: Controller, answers: object, needsLogin: boolean): AnsweredEndpoint[] =>
  Object.entries(answers).map(([method, answer]) => ({
    ...controller.endpoints[method],
    path: endpointPath(controller, method),
    needsLogin,
    ...(typeof answer === 'function' ? { needs: {}, reply: answer } : answer),
  }));
