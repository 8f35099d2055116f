import validators from './validators.json';

export interface Rule {
  regex?: string;
  message?: string;
}

export type RuleName = keyof typeof validators.rules;

const builtIn: Record<RuleName, Rule> = validators.rules;
let fromServer: Partial<Record<string, Rule>> = {};

/** Takes the platform's rules; a rule that it does not send keeps the built-in form. */
export const setServerRules = (rules: Partial<Record<string, Rule>> | undefined) => {
  fromServer = rules ?? {};
};

/** A pattern may be written as text alone or between slashes, with flags behind them. */
export function compilePattern(text: string) {
  const literal = /^\/(.*)\/([imsu]*)$/s.exec(text);
  return literal ? new RegExp(literal[1] ?? '', literal[2]) : new RegExp(text);
}

function patternOf(name: RuleName) {
  const text = fromServer[name]?.regex;
  try {
    if (text) return compilePattern(text);
  } catch {
    // The platform sent a pattern that is none.
  }
  return compilePattern(builtIn[name].regex ?? '');
}

/** Why the value is refused; nothing when the rule accepts it. */
export function refusalOf(name: RuleName, value: string) {
  if (patternOf(name).test(value)) return undefined;
  return fromServer[name]?.message || builtIn[name].message || '';
}
