import { act } from 'react';
import { StyleSheet, Text } from 'react-native';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { colors } from '@/shell/base/theme';
import { Plate } from './Plate';

test.each([
  ['黄绿色', colors.plateYellow, colors.text],
  ['渐变绿色', colors.plateGreen, colors.text],
  ['蓝色', colors.plateBlue, colors.white],
  [null, colors.white, colors.text],
])('a plate of the colour %s is drawn on %s in %s', (color, ground, ink) => {
  let drawn: ReactTestRenderer | undefined;
  act(() => {
    drawn = create(<Plate plateNumber="鲁A8K356" color={color} />);
  });
  const [plate] = drawn?.root.findAllByType(Text) ?? [];
  expect(StyleSheet.flatten(plate?.props.style)).toMatchObject({ backgroundColor: ground, color: ink });
});
