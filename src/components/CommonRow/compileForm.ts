import { BugsnagHelper } from 'orvik-app-basic-module';
import { I18nManager } from '@/i18n/I18nManager';
import { formRoots } from '@/shell/base/formRoots';
import { compileExpression, type Reader, type Scope } from './expression';
import type { CommonRowProps, FormRowConfig } from './rows';

/** One of the records in `model/forms`: the properties of the row kit, any of which may be an expression. */
export interface FormConfig {
  array: readonly object[];
}

type Fields = readonly (readonly [key: string, read: Reader])[];

const compiledForms = new WeakMap<FormConfig, { own: Fields; rows: readonly Fields[] }>();
const missingTexts = new Set<string>();

/**
 * The properties of `CommonRow` for a configuration. The rows are live: a field is looked up when it is read, so each
 * row follows the stores by itself, and the page that calls this is not drawn again for a key press.
 */
export function bindForm(config: FormConfig, context: Omit<Scope, 'roots'> & Partial<Scope>): CommonRowProps {
  const scope = { roots: formRoots, ...context };
  const { own, rows } = compileForm(config);
  const array = rows.map((fields) => liveRow(fields, scope));
  return { ...readFields(own, scope), array };
}

const liveRow = (fields: Fields, scope: Scope) =>
  Object.defineProperties(
    {},
    Object.fromEntries(fields.map(([key, read]) => [key, { enumerable: true, get: () => read(scope) }])),
  ) as FormRowConfig;

function compileForm(config: FormConfig) {
  const { array, ...own } = config;
  const compiled = compiledForms.get(config) ?? { own: compileRecord(own), rows: array.map(compileRecord) };
  compiledForms.set(config, compiled);
  return compiled;
}

function compileRecord(record: object): Fields {
  const { translation = {}, ...written } = withRequest(record);
  const fields = new Map(Object.entries(written).map(([key, value]) => [key, compileValue(value, key)]));
  for (const [key, textKey] of Object.entries(translation as Record<string, string>)) {
    const readWritten = fields.get(key);
    // A translated text is final: the server's texts are never taken for expressions.
    fields.set(key, (scope) => textOf(textKey) ?? readWritten?.(scope));
  }
  return [...fields];
}

/**
 * A configuration names the getter of a request pair twice: for the request, and for the handler of its response. The
 * button calls it only once, so that the pair that was sent also handles the response.
 */
function withRequest(record: object): Record<string, unknown> {
  const { requestPromise, dealResponse: _, ...others } = record as Record<string, unknown>;
  const getter = /^this\.requestPromise\((\w+)\)$/.exec(String(requestPromise))?.[1];
  return getter ? { ...others, request: getter } : { ...record };
}

function compileValue(value: unknown, key?: string): Reader {
  if (typeof value === 'string') return compileExpression(value, key);
  if (Array.isArray(value)) {
    const entries = value.map((entry) => compileValue(entry));
    return (scope) => entries.map((read) => read(scope));
  }
  if (typeof value === 'object' && value !== null) {
    const fields = compileRecord(value);
    return (scope) => readFields(fields, scope);
  }
  return () => value;
}

const readFields = (fields: Fields, scope: Scope) =>
  Object.fromEntries(fields.map(([key, read]) => [key, read(scope)]));

function textOf(key: string) {
  if (missingTexts.has(key)) return undefined;
  try {
    return I18nManager.getI18nTextByStr(key);
  } catch (error) {
    missingTexts.add(key);
    BugsnagHelper.notify(error as Error);
    return undefined;
  }
}
