import { t } from '@/i18n/I18nManager';
import { balanceText } from '@/shell/settings/NumberFormat';
import { PayStore } from '@/stores/wallet/PayStore';
import { faultOfAmount } from './amounts';

const FORM = '金额格式输入有误，请重新输入';
const PLACES = '提现金额最多2位小数';
const ZERO = '提现金额不能等于0';
const TOO_MUCH = '提现金额超过可提现余额，请重新输入';

test.each<[typed: string, drowMoney: number, fault?: string]>([
  ['', 100, FORM],
  ['-5', 100, FORM],
  ['1e3', 5000, FORM],
  ['.', 100, FORM],
  ['1.2.3', 100, FORM],
  ['1,000', 5000, FORM],
  ['1.005', 100, PLACES],
  ['0.000', 100, PLACES],
  ['100.001', 100, PLACES],
  ['0.00', 100, ZERO],
  ['0', 0, ZERO],
  ['100.01', 100, TOO_MUCH],
  ['0.01', 0, TOO_MUCH],
  ['1.01', 1.009, TOO_MUCH],
  ['999999999999999', 100, TOO_MUCH],
  ['100', 100, undefined],
  ['4.35', 4.35, undefined],
  ['.5', 0.5, undefined],
  ['007.', 7, undefined],
])('withdrawing "%s" of %s: %s', (typed, drowMoney, fault) => {
  const key = faultOfAmount(typed, drowMoney);
  expect(key && t(key)).toBe(fault);
});

test.each([
  [1234.567, 1234.56],
  [0.30000000000000004, 0.3],
  [0.7999999999999999, 0.8],
])('of %d yuan he can withdraw %d, which is all that he reads', (balance, whole) => {
  PayStore.setBalance({ drowMoney: balance });
  const { drowMoney } = PayStore;
  const faults = [String(drowMoney), balanceText(drowMoney)].map((typed) => faultOfAmount(typed, drowMoney));
  expect([drowMoney, ...faults]).toEqual([whole, undefined, undefined]);
});
