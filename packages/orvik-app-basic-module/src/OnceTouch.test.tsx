import { act } from 'react';
import { Pressable } from 'react-native';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { OnceTouch } from './OnceTouch';
import { Toast } from './Toast';

test.each<[string, () => void, number[]]>([
  ['what it did is not done again', () => Toast.success('已提交'), [1, 1, 2]],
  ['a refusal leaves it ready, but for a bounce', () => Toast.fail('请选择车队长'), [1, 2, 3]],
])('after a press %s', (_name, answer, counts) => {
  jest.useFakeTimers();
  const onPress = jest.fn(answer);
  let drawn: ReactTestRenderer | undefined;
  act(() => {
    drawn = create(<OnceTouch onPress={onPress} />);
  });
  const pressAfter = (ms: number) => {
    jest.advanceTimersByTime(ms);
    act(() => drawn?.root.findByType(Pressable).props.onPress());
    return onPress.mock.calls.length;
  };
  pressAfter(0);
  expect([pressAfter(300), pressAfter(200), pressAfter(1000)]).toEqual(counts);
});
