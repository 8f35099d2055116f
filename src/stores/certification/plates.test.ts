import { I18nManager } from '../../i18n/I18nManager';
import { getPlateColor } from './plates';

beforeAll(() => {
  const appDriverUi = { 'car_leader.car_5': '', 'car_leader.car_7': 'Yellow', 'car_leader.car_10': 'Green' };
  I18nManager.connect(async () => JSON.stringify({ values: { appDriverUi } }));
  return I18nManager.getNetworkData(() => {});
});

test.each([
  ['黄绿色', '#FF9900'],
  ['Green', '#26C44B'],
  ['蓝色', '#6699FF'],
  [null, '#6699FF'],
])('in another language a plate of the colour %s is written in %s', (color, written) => {
  expect(getPlateColor(color).bgColor).toBe(written);
});
