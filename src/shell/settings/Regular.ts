import { Toast } from 'orvik-app-basic-module';
import { type RuleName, ruleOf } from '@/utils/ruleTable';
import table from '@/utils/validators.json';
import { RegularUtil } from './RegularUtil';

type Validator = (value: unknown) => boolean;

export type ValidatorName = keyof typeof table.validators;

/** A row tests a rule of the table, which the platform may replace, or a pattern of its own. */
function validatorOf({ rule, toast = false, regex }: { rule?: string; toast?: boolean; regex?: string }): Validator {
  return (value) =>
    rule ? RegularUtil.verify(value, rule as RuleName, toast) : RegularUtil.verifyDataReg(value, regex);
}

const validators = Object.fromEntries(
  Object.entries(table.validators).map(([name, row]) => [name, validatorOf(row)]),
) as Record<ValidatorName, Validator>;

/** The named validators; a form configuration names one as "Regular.<name>". */
export const Regular = {
  ...validators,

  /** The rule alone would take "0." for a bid. */
  biddingMoney(value: unknown) {
    if (Number(value) > 0) return validators.biddingMoney(value);
    Toast.fail(ruleOf('biddingMoney').message ?? '');
    return false;
  },
};
