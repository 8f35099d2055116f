import { BillReview } from '../../net/services';
import { AppInfoStore } from './AppInfoStore';
import { NumberFormat } from './NumberFormat';
import { Regular } from './Regular';

test.each([
  ['weightNumber', ['31.1234', '0.5', '12.'], ['31.12345', '-1', '']],
  ['moneyNumber', ['1200.50', '0'], ['1200.505', '1,200', '.5']],
  ['amountNumber', ['12'], ['0', '1.0']],
] as const)('until the platform answers, %s takes %j and refuses %j', (name, good, bad) => {
  expect([...good, ...bad].filter(NumberFormat[name])).toEqual(good);
});

test.each([
  [[{ key: 'MoneyKeepNum', value: '3' }], '1.235', '1.234'],
  [
    [
      { key: 'MoneyKeepNum', value: '0' },
      { key: 'MoneyKeepNum', value: '3' },
    ],
    '1',
    '1',
  ],
  [[{ key: 'MoneyKeepNum', value: '7' }], '1.23', '1.2345'],
  [[null], '1.23', '1.23'],
])('with the settings %j money is shown as %s and typed up to %s', (formatList, shown, longest) => {
  AppInfoStore.initDecimalPointData({ formatList: formatList as never });
  expect(NumberFormat.formatMoneyNumber(1.23456)).toBe(shown);
  expect(['1', '1.23', '1.234', '1.2345', '1.23456'].findLast(NumberFormat.moneyNumber)).toBe(longest);
});

test('what the platform has said stays through a refresh that fails or is empty', async () => {
  jest.useFakeTimers();
  AppInfoStore.initInfoData({
    app: { serivceTel: '4001234567' },
    reg: { payPassword: { regex: '^\\d{8}$', message: '' } },
  });
  AppInfoStore.initDecimalPointData({ formatList: [{ key: 'MoneyKeepNum', value: '3' }] });
  jest
    .spyOn(BillReview.getPatternSetService(), 'getAppInfo')
    .mockRejectedValueOnce([])
    .mockResolvedValueOnce(null as never);
  jest.spyOn(BillReview.getSettingService(), 'getFormatSetting').mockRejectedValueOnce([]).mockResolvedValueOnce({});
  AppInfoStore.getAppInfo();
  AppInfoStore.getAppInfo();
  await jest.runAllTimersAsync();
  expect(AppInfoStore.getSerivceTel()).toBe('4001234567');
  expect([Regular.payPassword('12345678'), NumberFormat.formatMoneyNumber('1.2345')]).toEqual([true, '1.235']);
});
