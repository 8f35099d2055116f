import { BugsnagHelper, Toast } from 'orvik-app-basic-module';
import { compilePattern, matches } from '@/utils/patterns';
import { type RuleName, refusalOf, ruleOf, type ServerRules, setServerRules } from '@/utils/ruleTable';

type PatternText = string | null | undefined;

const reported = new Set<string>();

/** Nothing for a text that is no valid pattern. The crash reporter hears of each such text once. */
function getRegexObj(text: string) {
  const pattern = compilePattern(text);
  if (!pattern && !reported.has(text)) {
    reported.add(text);
    BugsnagHelper.notify(new Error(`The platform sent a pattern that is none: ${text}`));
  }
  return pattern;
}

function verify(value: unknown, ruleKey: RuleName, withTip: boolean) {
  const refusal = refusalOf(ruleKey, value);
  if (refusal && withTip) Toast.fail(refusal);
  return refusal === undefined;
}

/** A pattern that is missing or broken refuses nothing: the driver could never satisfy it. */
function verifyDataReg(value: unknown, patternText: PatternText) {
  const pattern = patternText ? getRegexObj(patternText) : undefined;
  return !pattern || matches(pattern, value);
}

/** Tests values against the rule table and against the patterns that the platform sends. */
export const RegularUtil = {
  initRegularData(serverReg: ServerRules | null | undefined) {
    for (const rule of Object.values(serverReg ?? {})) if (rule?.regex) getRegexObj(rule.regex);
    setServerRules(serverReg);
  },
  verify,
  verifyTip: (value: unknown, ruleKey: RuleName) => verify(value, ruleKey, true),
  verifyDataReg,
  verifyOcrData: (value: string, patternText: PatternText) => (verifyDataReg(value, patternText) ? value : ''),
  /** The rule's pattern between slashes. */
  verifyOcrRegex: (ruleKey: RuleName) => String(compilePattern(ruleOf(ruleKey).regex)),
};
