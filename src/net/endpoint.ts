import type { TextKey } from '@/i18n/tables';
import type { PagedResult } from '@/model/api';

/** A value that an endpoint takes in its address. A list is sent as one pair for each element. */
type QueryValue = string | number | boolean | readonly (string | number)[];

/** One row of a controller's table. */
export interface Endpoint {
  verb: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** Names of the query parameters in the order in which they are sent; "!" at the end marks a required one. */
  params?: readonly string[];
  /** Type of the one argument, which is sent as JSON. */
  body?: unknown;
  /** Names of the form parts in the order of the arguments. */
  multipart?: readonly string[];
  result?: unknown;
  /** False: no Accept header. */
  accept?: false;
  /** The whole path, where it is not made of the controller's and the method's name. */
  url?: string;
  /** Whether it changes something, where its verb says otherwise. */
  changes?: boolean;
  /** In ms, where the usual time does not fit. */
  timeout?: number;
  /**
   * The endpoint refuses in its result. So after a status 500 the request may have been carried out, even when the
   * platform gives a reason.
   */
  refusesInResult?: true;
  /**
   * The client sends this request by itself, and the answer is the same for everybody. So a refusal leads no visitor to
   * the login, and a log-out does not drop the answer.
   */
  isPublic?: true;
  /** The caller itself tells the driver that he is outside the electronic fence. */
  ownsFence?: true;
  /** What the driver reads when the platform is out of reach, in place of the usual hint about the network. */
  lostText?: TextKey;
}

export type EndpointTable = Record<string, Endpoint>;

export interface Controller<Table extends EndpointTable = EndpointTable> {
  path: string;
  endpoints: Table;
  /** A required parameter fails also when the caller does not pass it at all. */
  absentFails: boolean;
}

/** Marks a type in a table; there is no value behind it. */
export const of = <T>() => undefined as T;

/** Marks a result that is a list. An answer that is no list counts as no answer; a missing one is allowed. */
export const listOf = <T>(): T[] => [];

/** Marks a result that is a page of a list. An answer in another form counts as no answer, not as an empty list. */
export const pageOf = <T>(): PagedResult<T> => ({});

export const controller = <const Table extends EndpointTable>(
  path: string,
  endpoints: Table,
  { absentFails = false } = {},
): Controller<Table> => ({ path, endpoints, absentFails });

/** Path of an endpoint: the action is the method's name with a capital first letter. */
export const endpointPath = ({ path, endpoints }: Controller, method: string) =>
  endpoints[method]?.url ?? `/api/services/${path}/${method.charAt(0).toUpperCase()}${method.slice(1)}`;

/** What a caller calls a query parameter: "Condition.QueryKey!" is `queryKey`. */
export const argumentName = (param: string) =>
  param.replace(/^Condition\.|!$/g, '').replace(/^./, (first) => first.toLowerCase());

type ArgumentName<Param> = Param extends `${infer Bare}!`
  ? ArgumentName<Bare>
  : Param extends `Condition.${infer Field}`
    ? Uncapitalize<Field>
    : Uncapitalize<Param & string>;

/** For a list that is needed in one piece: far more rows than any of them has. */
export const WHOLE_LIST = { skipCount: 0, maxResultCount: 999 };

/**
 * `MaxResultCount` counts as required, too: without it the platform sends a page of its usual size, not the whole list.
 */
type Mandatory<Param> = Extract<Param, `${string}!` | 'MaxResultCount'>;

type NamedQuery<Param> = { [Name in ArgumentName<Mandatory<Param>>]: QueryValue } & {
  [Name in ArgumentName<Exclude<Param, Mandatory<Param>>>]?: QueryValue;
};

type QueryArgument<Params extends readonly unknown[]> = Params['length'] extends 1
  ? QueryValue
  : NamedQuery<Params[number]>;

/** One parameter is passed as a plain value, several as a record. If none is required, the argument may be missing. */
type QueryArguments<Params extends readonly unknown[]> = [Mandatory<Params[number]>] extends [never]
  ? [query?: QueryArgument<Params>]
  : [query: QueryArgument<Params>];

type EndpointArguments<Row> = Row extends { params: infer Names extends readonly unknown[] }
  ? QueryArguments<Names>
  : Row extends { multipart: infer Parts extends readonly unknown[] }
    ? { [Index in keyof Parts]: unknown }
    : Row extends { body: infer Body }
      ? [body: Body]
      : [];

export type EndpointResult<Row> = Row extends { result: infer Result } ? Result : unknown;

/** The methods that a table gives its proxy. */
export type ServiceProxy<Table> = {
  [Method in keyof Table]: (...args: EndpointArguments<Table[Method]>) => Promise<EndpointResult<Table[Method]>>;
};
