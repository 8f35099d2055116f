import { autorun } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import { BillReview } from '@/net/services';
import { AppInfoStore } from './AppInfoStore';
import { balanceText, moneyText, NumberFormat } from './NumberFormat';
import { Regular } from './Regular';

test('until the platform answers, a weight has up to four places, and money two', () => {
  const weights = ['31.1234', '0.5', '12.'];
  expect([...weights, '31.12345', '-1', '1,200', '.5', ''].filter(NumberFormat.weightNumber)).toEqual(weights);
  expect([NumberFormat.formatWeightNumber(1.23456), NumberFormat.formatMoneyNumber(1.23456)]).toEqual([
    '1.2346',
    '1.23',
  ]);
});

test.each([
  [[{ key: 'TonKeepNum', value: '3' }], '1.235', ['0', '1', '1.23', '1.234']],
  [
    [
      { key: 'TonKeepNum', value: '0' },
      { key: 'TonKeepNum', value: '3' },
    ],
    '1',
    ['1'],
  ],
  [[{ key: 'TonKeepNum', value: '7' }], '1.23', ['0', '1', '1.23', '1.234', '1.2345']],
  [[null], '1.23', ['0', '1', '1.23']],
])('with the settings %j a weight is shown as %s and typed as %j', (formatList, shown, typed) => {
  AppInfoStore.initDecimalPointData({ formatList: formatList as never });
  expect(NumberFormat.formatWeightNumber(1.23456)).toBe(shown);
  expect(['0', '1', '1.23', '1.234', '1.2345', '1.23456'].filter(NumberFormat.weightNumber)).toEqual(typed);
});

test.each([
  [[], '1774.80'],
  [[{ key: 'MoneyKeepNum', value: '0' }], '1775'],
  [[{ key: 'MoneyKeepNum', value: '3' }], '1774.800'],
])('with the settings %j a sum is shown as %s, and a balance to the fen', (formatList, shown) => {
  AppInfoStore.initDecimalPointData({ formatList });
  expect([moneyText(1774.8), balanceText(1774.8)]).toEqual([shown, '1774.80']);
});

test('prices of two offers can be told apart where the operator keeps whole yuan', () => {
  AppInfoStore.initDecimalPointData({ formatList: [{ key: 'MoneyKeepNum', value: '0' }] });
  expect([0.45, 0.38, 78.5, 78].map(NumberFormat.formatMoneyNumber)).toEqual(['0.45', '0.38', '78.5', '78']);
});

test('prices that are shown follow the decimals, which may come after them', () => {
  AppInfoStore.initDecimalPointData({ formatList: [] });
  const shown: string[] = [];
  const stop = autorun(() => shown.push(NumberFormat.formatMoneyNumber(0.4567)));
  for (const value of ['4', '4']) AppInfoStore.initDecimalPointData({ formatList: [{ key: 'MoneyKeepNum', value }] });
  stop();
  expect(shown).toEqual(['0.46', '0.4567']);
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
    .mockRejectedValueOnce(new Failure('refused'))
    .mockResolvedValueOnce(null as never);
  jest
    .spyOn(BillReview.getSettingService(), 'getFormatSetting')
    .mockRejectedValueOnce(new Failure('refused'))
    .mockResolvedValueOnce({});
  AppInfoStore.getAppInfo();
  AppInfoStore.getAppInfo();
  await jest.runAllTimersAsync();
  expect(AppInfoStore.getSerivceTel()).toBe('4001234567');
  expect([Regular.payPassword('12345678'), NumberFormat.formatMoneyNumber('1.2345')]).toEqual([true, '1.235']);
});
