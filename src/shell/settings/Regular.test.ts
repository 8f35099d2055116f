import { BugsnagHelper, Toast } from 'orvik-app-basic-module';
import { compilePattern } from '@/utils/patterns';
import table from '@/utils/validators.json';
import { Regular, type ValidatorName } from './Regular';
import { RegularUtil } from './RegularUtil';

const notify = jest.spyOn(BugsnagHelper, 'notify');

afterEach(() => {
  RegularUtil.initRegularData(undefined);
  Toast.hideMessages();
  notify.mockClear();
});

test('every built-in pattern compiles, and every rule that is named exists', () => {
  const rows: { regex?: string; rule?: string }[] = [...Object.values(table.rules), ...Object.values(table.validators)];
  const named = rows.flatMap(({ rule }) => rule ?? []);
  expect(rows.filter(({ regex }) => regex && !compilePattern(regex))).toEqual([]);
  expect(named.filter((name) => !(name in table.rules))).toEqual([]);
});

test.each<[ValidatorName, unknown[], unknown[]]>([
  [
    'phone',
    ['13812345678', '19912345678', '010-12345678', '07551234567'],
    ['11812345678', '1381234567', '138 1234 5678', '+8613812345678', undefined],
  ],
  [
    'ID',
    ['110101199003074258', '11010119900307425X', '11010119900307425x'],
    ['110101900307425', '1101011990030742X8', '1101011990030742588', ''],
  ],
  [
    'plateNumber',
    ['京A12345', '冀AD12345', '粤B12345F', '鲁Q1234挂', '苏E1234学'],
    ['京A1234', '京a12345', '京A123456', '冀ADI2345', '鲁Q挂1234', '京A·12345'],
  ],
  [
    'biddingMoney',
    ['0.001', '85', '85.5', '1234567.125', '9999999999'],
    ['0', '0.', '0.000', '-5', '085', '85.1234', '1e3', '12345678.1', '', null],
  ],
  ['numberEffective', ['5', '10', '100', 2500], ['0', '-5', '05', 'a5', '5.0', '']],
  ['decimalEffective', ['0.01', '5.5', '10.05', '100.00'], ['-12.5', '012.5', '.5', '5.', '5.123', '5']],
  ['numTwo', ['0', '12.', '12.34'], ['12.345', '-1', '1,000', '１２']],
  ['payPassword', ['012345'], ['12345', '1234567', '12345a']],
  ['bankCard', ['6222021234567890123'], ['6222 0212 3456', '']],
  ['code', ['123456'], ['dddddd']],
  ['userName', ['张三', '阿不都·热合曼'], ['张', '张 三', undefined]],
  ['checkInt', ['', '42', undefined], ['4.2']],
])('%s takes %j and refuses %j', (name, good, bad) => {
  expect(good.filter((value) => !Regular[name](value))).toEqual([]);
  expect(bad.filter((value) => Regular[name](value))).toEqual([]);
});

test('only a validator with a tip tells the driver', () => {
  Regular.phoneNoTip('118');
  expect(Toast.message).toBeUndefined();
  Regular.phone('118');
  expect(Toast.message).toEqual({ kind: 'fail', text: '请输入正确的手机号' });
});

test("the platform's rule replaces the built-in one whole, until an answer comes without it", () => {
  RegularUtil.initRegularData({ mobileNo: { regex: '^852\\d{8}$' } });
  expect([Regular.phone('85212345678'), Regular.phone('13812345678'), Toast.message]).toEqual([true, false, undefined]);
  RegularUtil.initRegularData({});
  expect(Regular.phone('13812345678')).toBe(true);
});

test('a rule that is broken or has no pattern leaves the built-in one in force', () => {
  RegularUtil.initRegularData({ mobileNo: { regex: '^1[3-9' }, payPassword: { message: '错' }, vin: null });
  expect([Regular.phone('13812345678'), Regular.phone('1'), Regular.payPassword('1')]).toEqual([true, false, false]);
  expect(notify).toHaveBeenCalledTimes(1);
});

test.each([
  ['^[0-9/]+$', '2024/05', true],
  ['^[0-9/]+$', '2024-05', false],
  ['/^abc$/i', 'ABC', true],
  ['/^abc$/g', 'abc', true],
  ['^a+$', 'a'.repeat(5000), false],
  ['(', 'anything', true],
  [null, 'anything', true],
])("the platform's pattern %s, case %#, gives the same answer twice", (pattern, value, expected) => {
  expect([RegularUtil.verifyDataReg(value, pattern), RegularUtil.verifyDataReg(value, pattern)]).toEqual([
    expected,
    expected,
  ]);
});
