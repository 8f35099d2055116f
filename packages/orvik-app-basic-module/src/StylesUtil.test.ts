import { StyleSheet } from 'react-native';
import { StylesUtil } from './StylesUtil';

jest.mock('./scale', () => ({ px2dp: (length: number) => length * 2, px2sp: (size: number) => size * 3 }));

test('lengths and text sizes are scaled, and nothing else', () => {
  const unchanged = {
    flex: 2,
    flexGrow: 2,
    opacity: 0.5,
    zIndex: 9,
    aspectRatio: 1.5,
    borderTopLeftRadius: 8,
    margin: StyleSheet.hairlineWidth,
    maxWidth: '50%',
    color: null,
  };
  const style = {
    ...unchanged,
    fontSize: 14,
    width: 100,
    height: -44,
    marginLeft: -20,
    transform: [{ translateX: 5 }, { scale: 2 }],
  };
  StylesUtil.updateSource({ style });
  expect(style).toEqual({
    ...unchanged,
    fontSize: 42,
    width: 200,
    height: 44,
    marginLeft: -40,
    transform: [{ translateX: 10 }, { scale: 2 }],
  });
});
