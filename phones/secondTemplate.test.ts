import { screen } from '@testing-library/react-native/pure';
import testIds from '@/model/testIds.json';
import { ChannelConfig } from '@/utils/appProfile';
import { drivers } from '../e2e/client';
import { press, rest, shownTexts, startClient, until, withId } from './client';
import { expectReadable } from './look';

beforeAll(async () => {
  jest.replaceProperty(ChannelConfig, 'uiTemplate', '2');
  await startClient({ as: drivers.certified });
});

test.each(Object.entries(testIds.TestTabbar))('%s in the second template', async (_name, tab) => {
  await press(withId(tab));
  await until(() => expect(screen.getByTestId(tab).props.accessibilityState.selected).toBe(true));
  await rest();
  // What stands for a part whose code could not be loaded.
  expect(shownTexts()).not.toContain('重试');
  await expectReadable();
});
