import { within } from '@testing-library/react-native/pure';
import { DeviceEventEmitter, Dimensions, Platform, ScrollView, StyleSheet } from 'react-native';
import testIds from '@/model/testIds.json';
import { press, rest, startClient, until, withId } from './client';

const KEYBOARD = 300;

test('the login screen makes room for the keyboard once, and its controls take taps meanwhile', async () => {
  await startClient();
  await press(withId(testIds.TestTabbar.taskTab));
  const page = await until(withId(testIds.TestLogin.loginPage));
  await rest();
  const isAndroid = Platform.OS === 'android';
  const endCoordinates = { screenY: Dimensions.get('window').height - KEYBOARD, height: KEYBOARD };
  DeviceEventEmitter.emit(isAndroid ? 'keyboardDidShow' : 'keyboardWillShow', { endCoordinates });
  await rest();

  expect(StyleSheet.flatten(page.props.style).paddingBottom).toBe(isAndroid ? KEYBOARD : undefined);
  const scroller = page.findByType(ScrollView);
  expect(scroller.props).toMatchObject({
    automaticallyAdjustKeyboardInsets: true,
    keyboardShouldPersistTaps: 'handled',
  });
  expect(within(scroller).getByRole('checkbox')).toBeTruthy();
});
