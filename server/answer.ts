import { type Controller, type EndpointResult, type EndpointTable, endpointPath } from '../src/net/endpoint';
import type { Driver } from './account/records';
import type { PlatformState } from './state';

type Names<List> = List extends readonly (infer Name extends string)[] ? Name : never;
type ParamNames<Row> = Row extends { params: infer List } ? Names<List> : never;
type PartNames<Row> = Row extends { multipart: infer List } ? Names<List> : never;

/** What a request brings to the endpoint that answers it. */
export interface Call<Row> {
  state: PlatformState;
  /** Where the client has reached the platform. */
  origin: string;
  /** A list arrives as one pair for each element; here its elements are joined by commas. */
  query: { [Name in ParamNames<Row> as Name extends `${infer Bare}!` ? Bare : Name]?: string };
  body: Row extends { body: infer Body } ? Body : undefined;
  parts: { [Name in PartNames<Row>]?: string | File };
}

export interface DriverCall<Row> extends Call<Row> {
  driver: Driver;
  token: string;
}

type Answer<Row, Request> = (call: Request) => EndpointResult<Row> | Promise<EndpointResult<Row>>;

export interface AnsweredEndpoint {
  verb: string;
  path: string;
  needsLogin: boolean;
  answer: Answer<unknown, DriverCall<unknown>>;
}

const rows = (controller: Controller, answers: object, needsLogin: boolean): AnsweredEndpoint[] =>
  Object.entries(answers).map(([method, answer]) => ({
    verb: controller.endpoints[method]?.verb ?? '',
    path: endpointPath(controller, method),
    needsLogin,
    answer,
  }));

/** Answers for a driver who is logged in; everybody else gets a 401. */
export const answer =
  <Table extends EndpointTable>(controller: Controller<Table>) =>
  (answers: { [Method in keyof Table]?: Answer<Table[Method], DriverCall<Table[Method]>> }) =>
    rows(controller, answers, true);

export const answerAnyone =
  <Table extends EndpointTable>(controller: Controller<Table>) =>
  (answers: { [Method in keyof Table]?: Answer<Table[Method], Call<Table[Method]>> }) =>
    rows(controller, answers, false);
