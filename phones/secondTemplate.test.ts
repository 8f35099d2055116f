import { screen } from '@testing-library/react-native/pure';
import testIds from '@/model/testIds.json';
import { ChannelConfig } from '@/utils/appProfile';
import { drivers } from '../e2e/client';
import { press, rest, shownTexts, startClient, until, withId } from './client';

const { shopTab, receiptTab, taskTab, billTab, mineTab } = testIds.TestTabbar;

test('a build with the second template draws each of its tabs', async () => {
  jest.replaceProperty(ChannelConfig, 'uiTemplate', '2');
  await startClient({ as: drivers.certified });
  for (const tab of [shopTab, taskTab, billTab, mineTab, receiptTab]) {
    await press(withId(tab));
    await until(() => expect(screen.getByTestId(tab).props.accessibilityState.selected).toBe(true));
    await rest();
    // What stands for a part whose code could not be loaded.
    expect(shownTexts()).not.toContain('重试');
  }
  expect(shownTexts()).toContain('订单列表');
});
