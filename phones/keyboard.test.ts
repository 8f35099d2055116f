import { fireEvent, screen, within } from '@testing-library/react-native/pure';
import { Modals, space, systemBars } from 'orvik-app-basic-module';
import {
  DeviceEventEmitter,
  Dimensions,
  Keyboard,
  KeyboardAvoidingView,
  Platform,
  ScrollView,
  StyleSheet,
  TextInput,
  type ViewStyle,
} from 'react-native';
import testIds from '@/model/testIds.json';
import { Actions } from '@/shell/base/Actions';
import { ModalEnum, showPageModal } from '@/shell/modals/PemoModal';
import { press, rest, startClient, until, withId } from './client';

const KEYBOARD = 300;
const isAndroid = Platform.OS === 'android';

async function openKeyboard() {
  await rest();
  const endCoordinates = { screenY: Dimensions.get('window').height - KEYBOARD, height: KEYBOARD };
  DeviceEventEmitter.emit(isAndroid ? 'keyboardDidShow' : 'keyboardWillShow', { endCoordinates });
  await rest();
}

const roomBelow = (view: { props: { style?: ViewStyle } }) => StyleSheet.flatten(view.props.style)?.paddingBottom;

beforeAll(() => startClient());

test('the login screen makes room for the keyboard once, and its controls take taps meanwhile', async () => {
  await press(withId(testIds.TestTabbar.taskTab));
  const page = await until(withId(testIds.TestLogin.loginPage));
  await openKeyboard();
  expect(roomBelow(page)).toBe(KEYBOARD);
  const scroller = page.findByType(ScrollView);
  expect(scroller.props.keyboardShouldPersistTaps).toBe('handled');
  expect(scroller.props.automaticallyAdjustKeyboardInsets).toBeFalsy();
  expect(within(scroller).getByRole('checkbox')).toBeTruthy();
});

test.each([
  ['a field below it comes into sight', { top: 420, bottom: 460 }, [{ y: 50 + 60 + space.l }]],
  ['a field that is higher than the room begins at its top', { top: 120, bottom: 700 }, [{ y: 50 + 20 }]],
  ['a field above it stays', { top: 200, bottom: 240 }, undefined],
])('when the keyboard has opened, %s', async (_, field, scroll) => {
  const scroller = screen.UNSAFE_root.findAllByType(ScrollView).at(-1);
  const input = { getBoundingClientRect: () => field };
  const scrollTo = jest.fn();
  Object.assign(scroller?.instance, {
    scrollTo,
    getNativeScrollRef: () => ({
      contains: (view: unknown) => view === input,
      getBoundingClientRect: () => ({ top: 100, bottom: 400 }),
      scrollTop: 50,
    }),
  });
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(input as never);
  for (const height of [2000, 300]) scroller?.props.onLayout?.({ nativeEvent: { layout: { height } } });
  await new Promise((resolve) => setTimeout(resolve, 500));
  // Android's own scrolling view does it.
  expect(scrollTo.mock.lastCall).toEqual(isAndroid ? undefined : scroll);
});

const labelTaps: [does: string, isKeyboardOpen: boolean, asked: string[]][] = [
  ['closes the keyboard while he types', true, ['blur']],
];
if (isAndroid) labelTaps.push(['opens the keyboard again that the back key has closed', false, ['blur', 'focus']]);

test.each(labelTaps)("a tap on a field's label %s", async (_does, isKeyboardOpen, expected) => {
  Actions.push('ForgetPassword', { phone: '' });
  await rest();
  const input = screen.UNSAFE_root.findAllByType(TextInput).at(-1)?.instance;
  const asked: string[] = [];
  jest.spyOn(Keyboard, 'isVisible').mockReturnValue(isKeyboardOpen);
  jest.spyOn(input, 'isFocused').mockImplementation(() => asked.at(-1) !== 'blur');
  for (const name of ['blur', 'focus']) jest.spyOn(input, name).mockImplementation(() => asked.push(name));
  // A bounce of the finger changes nothing.
  for (const _ of [1, 2]) fireEvent.press(screen.getByText('确认密码'));
  expect(asked).toEqual(expected);
});

test.each<[what: string, open: () => unknown, room: number]>([
  ['a page with a foot', () => Actions.push('ForgetPassword', { phone: '' }), KEYBOARD - systemBars.lower],
  // An iPhone's makes room by itself.
  [
    'a web page',
    () => Actions.push('OilCardWebview', { url: 'https://bank.example/pay' }),
    isAndroid ? KEYBOARD - systemBars.lower : 0,
  ],
  ['a sheet', () => showPageModal({ type: ModalEnum.Sheet, content: null }), KEYBOARD - systemBars.lower],
])("%s gets out of the keyboard's way, and its room for the system's bar does not", async (_, open, room) => {
  open();
  await openKeyboard();
  const [frame] = screen.UNSAFE_root.findAllByType(KeyboardAvoidingView).at(-1)?.children ?? [];
  expect(roomBelow(frame as never)).toBe(room);
});

test('a question that comes up on a page below the one where he types leaves him his keyboard', async () => {
  const close = jest.spyOn(Keyboard, 'dismiss');
  const question = Modals.show({ isAway: () => true, content: () => null });
  await rest();
  expect(close).not.toHaveBeenCalled();
  question.close();
});
