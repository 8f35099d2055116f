import { getPlateColor } from './plates';

test.each([
  ['黄绿色', '#FF9900'],
  ['渐变绿色', '#26C44B'],
  ['蓝色', '#6699FF'],
  [null, '#6699FF'],
])('a plate of the colour %s is written in %s', (color, written) => {
  expect(getPlateColor(color).bgColor).toBe(written);
});
