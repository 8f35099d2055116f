import { BugsnagHelper, screenWidth } from 'orvik-app-basic-module';
import { extractAndReplace } from '@/i18n/I18nManager';
import testIds from '@/model/testIds.json';
import { type FormRoots, formRootNames } from '@/shell/base/formRoots';
import { Regular } from '@/shell/settings/Regular';

/** The page's callbacks and values; a configuration names one by writing its key. */
export type PageOptions = Readonly<Record<string, unknown>>;

/** All that the expressions of a form can reach. */
export interface Scope {
  /** What "this." stands for: the page, or the form's store. */
  rootObj: object;
  pageOptions?: PageOptions;
  roots: Readonly<FormRoots>;
}

/** Reads the current value of an expression. */
export type Reader = (scope: Scope) => unknown;

type Step = (value: unknown, scope: Scope) => unknown;

/** These words always name an option of the page. If the page lacks it, the value is empty and not the word itself. */
export const OPTION_NAMES = new Set([
  'isCanRequest',
  'dealCatch',
  'submit',
  'generateRef',
  'onChangeText',
  'onBack',
  'onRightClick',
  'title',
  'callBack',
]);

export const ROOTS = new Map<string, Reader>([
  ['this', ({ rootObj }) => rootObj],
  ['Regular', () => Regular],
  ['TestDriverAuth', () => testIds.TestDriverAuth],
  ...formRootNames.map((name): [string, Reader] => [name, ({ roots }) => roots[name]]),
]);

const LITERALS = new Map<string, Reader>([
  ['undefined', () => undefined],
  ['WIDTH', () => screenWidth],
  ['addView()', ({ pageOptions }) => callMember(pageOptions, 'addView', [])],
  ['addView2()', ({ pageOptions }) => callMember(pageOptions, 'addView2', [])],
]);

/** Through these an expression could get from a store to JavaScript's own objects, and there run a text as code. */
const REFUSED_MEMBERS = new Set(['constructor', 'prototype', '__proto__']);

/** `name`, `name(a,'b')` or `name||fallback`. */
export const STEP = /^(\w+)(?:\(([^\s()]*)\)|\|\|(.*))?$/;

/** Reads one text of a configuration, which stands under `key`. Nothing is run as code: members are looked up. */
export function compileExpression(text: string, key?: string): Reader {
  const isNegated = text.startsWith('!');
  const body = isNegated ? text.slice(1) : text;
  const signed = (value: unknown) => (isNegated ? !value : value);

  const path = compilePath(body);
  if (path) return (scope) => signed(path(scope));

  const literal = LITERALS.get(text);
  if (literal) return literal;

  const isTemplate = /\{\{.+?\}\}/.test(body);
  return ({ pageOptions }) => {
    if (!pageOptions) return text;
    if (isTemplate) return signed(extractAndReplace(body, (name) => String(pageOptions[name])));
    const isOption = OPTION_NAMES.has(body) || (key !== 'name' && Object.hasOwn(pageOptions, body));
    return isOption ? signed(pageOptions[body]) : text;
  };
}

function compilePath(text: string): Reader | undefined {
  const [rootName = '', ...parts] = text.split('.');
  const root = ROOTS.get(rootName);
  if (!root || parts.length === 0) return undefined;
  const steps = parts.map(compileStep);
  if (steps.every((step) => step !== undefined)) {
    return (scope) => steps.reduce((value, step) => step(value, scope), root(scope));
  }
  BugsnagHelper.notify(new Error(`Unreadable path in a form configuration: ${text}`));
  return undefined;
}

function compileStep(part: string): Step | undefined {
  const [, name, argumentText, fallbacks] = STEP.exec(part) ?? [];
  if (!name || REFUSED_MEMBERS.has(name)) return undefined;
  if (argumentText !== undefined) {
    const texts = argumentText ? argumentText.replaceAll("'", '').split(',') : [];
    if (texts.join() === 'submit') return (value, { pageOptions }) => callMember(value, name, [pageOptions?.submit]);
    return (value) => callMember(value, name, texts);
  }
  if (fallbacks !== undefined) {
    const fallback = fallbacks.split('||').find((literal) => literal && literal !== "''") ?? '';
    return (value) => memberOf(value, name) || fallback;
  }
  return (value) => memberOf(value, name);
}

const memberOf = (owner: unknown, name: string) => (owner as Record<string, unknown>)[name];

function callMember(owner: unknown, name: string, values: readonly unknown[]) {
  const member = memberOf(owner, name);
  if (typeof member !== 'function') throw new TypeError(`A form configuration calls ${name}, which is no function`);
  return member.apply(owner, values);
}
