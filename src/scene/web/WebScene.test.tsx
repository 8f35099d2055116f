import { act } from 'react';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { session } from '@/shell/base/session';
import WebScene from './WebScene';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useRoute: () => ({ name: 'SignNameWebview' }),
}));

test.each([
  ['the driver', () => {}, 1],
  ['a log-out', () => session.end(), 0],
])('whether he has signed is asked when %s has closed the page', async (_who, end, times) => {
  const onBack = jest.fn();
  let scene: ReactTestRenderer | undefined;
  await act(async () => {
    scene = create(<WebScene url="https://sign.test" onBack={onBack} />);
  });
  end();
  await act(async () => scene?.unmount());
  expect(onBack).toHaveBeenCalledTimes(times);
});
