import { compilePattern, matches } from './patterns';
import validators from './validators.json';

export interface Rule {
  regex: string;
  /** Shown as it stands; a rule without one refuses in silence. */
  message?: string;
}

export type RuleName = keyof typeof validators.rules;

export type ServerRules = Partial<Record<string, Partial<Rule> | null>>;

const builtIn: Record<RuleName, Rule> = validators.rules;
let active: Partial<Record<string, Rule>> = builtIn;

/** A rule of the platform replaces the built-in one whole; one that it leaves out or got wrong is the built-in one. */
export function setServerRules(rules: ServerRules | null | undefined) {
  const usable = Object.entries(rules ?? {}).filter(
    (entry): entry is [string, Rule] => !!entry[1]?.regex && !!compilePattern(String(entry[1].regex)),
  );
  active = { ...builtIn, ...Object.fromEntries(usable) };
}

export const ruleOf = (name: RuleName) => active[name] ?? builtIn[name];

/** The platform's own words for a rule. It may also send back the built-in ones. */
export function platformWordsOf(name: RuleName) {
  const { message } = ruleOf(name);
  return message === builtIn[name].message ? undefined : message;
}

/** Why the value is refused; nothing when the rule accepts it. */
export function refusalOf(name: RuleName, value: unknown) {
  const { regex, message } = ruleOf(name);
  const pattern = compilePattern(regex);
  return pattern && matches(pattern, value) ? undefined : (message ?? '');
}
