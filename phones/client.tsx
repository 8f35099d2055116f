import { format } from 'node:util';
import { fireEvent, render, screen } from '@testing-library/react-native/pure';
import { BugsnagHelper } from 'orvik-app-basic-module';
import { type ComponentType, Profiler } from 'react';
import { AppRegistry, Dimensions } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import testIds from '@/model/testIds.json';
import { keyValueStorage } from '@/platform/keyValueStorage';
import { Actions } from '@/shell/base/Actions';
import { PASSWORD, storedRecords, type Visit } from '../e2e/client';
import { network, platform } from './device';
import { faultsIn } from './guard';
import { type Laid, layOut, type NativeView } from './layout';
import { nativeViews } from './redraws';

/** A number of rounds and not a time limit: on a busy machine the rounds take longer, and the test still passes. */
const MOST_ROUNDS = 1000;
const ROUND_PAUSE = 10;

/** The navigation library warns of callbacks in a scene's parameters. They do no harm, as the stack is never stored. */
const HARMLESS = /^Non-serializable values were found in the navigation state/;

const faults = new Set<string>();
/** The place that `onLayout` has last told each view. */
const places = new WeakMap<NativeView, string>();
let commits = 0;
/** The value of `commits` when the screen was last laid out. */
let laidOutAt = 0;
let laidOut = layOut([]);

// Error boundaries and the stores swallow what is thrown; it shows in the log and in crash reports.
for (const level of ['warn', 'error'] as const)
  jest.spyOn(console, level).mockImplementation((...words) => {
    const line = format(...words);
    if (!HARMLESS.test(line)) faults.add(`console.${level}: ${line}`);
  });
jest.spyOn(BugsnagHelper, 'notify').mockImplementation((error) => faults.add(`crash report: ${error.stack}`));

afterEach(throwFaults);

// After this Jest unloads the modules, and fails when the client still requires one.
afterAll(() => {
  if (!screen.isDetached) screen.unmount();
  require('@/net/HubConnector').HubConnector.stop();
  network.isCut = true;
});

/** Starts the client from its real entry, which can be done once in a test file. */
export async function startClient(visit: Visit = {}) {
  for (const [key, value] of Object.entries(storedRecords(platform, visit))) await keyValueStorage.setItem(key, value);
  const registrations = jest.spyOn(AppRegistry, 'registerComponent');
  require('@/start');
  const Main = registrations.mock.calls.findLast(([name]) => name === 'main')?.[1]() as ComponentType;
  render(
    <Profiler id="client" onRender={inspect}>
      <Main />
    </Profiler>,
  );
  // From here on the client draws whenever an answer comes, as it does on a phone.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  await until(() => expect(Actions.isOpen('MainScreen')).toBe(true));
}

/** Waits until `check` does not throw, and gives its result. Any fault ends the test. */
export async function until<Result>(check: () => Result): Promise<Result> {
  for (let round = 1; ; round++) {
    layOutAnew();
    await new Promise((resolve) => setTimeout(resolve, ROUND_PAUSE));
    throwFaults();
    try {
      return check();
    } catch (reason) {
      if (round === MOST_ROUNDS) throw withoutTree(reason as Error);
    }
  }
}

/** Waits for a round in which nothing is drawn and no request is under way. */
export function rest() {
  let quietAt: number | undefined;
  return until(() => {
    const before = quietAt;
    quietAt = network.underWay === 0 ? commits : undefined;
    if (before === undefined || before !== quietAt) throw new Error('The client does not come to rest.');
  });
}

/** Sets how much larger than usual the phone's owner has his letters, and gives the layout of what is then shown. */
export async function layOutWithLetters(fontScale: number) {
  Dimensions.set({ window: { ...Dimensions.get('window'), fontScale } });
  commits++;
  await rest();
  return laidOut;
}

/** The texts of the scene or the dialog on top. */
export const shownTexts = () =>
  screen.queryAllByText(/./).map(({ props }) => [props.children].flat().filter(isText).join(''));

export const sees = (text: string) => until(() => expect(shownTexts()).toContainEqual(expect.stringContaining(text)));

export async function press(find: () => ReactTestInstance) {
  await rest();
  fireEvent.press(await until(find));
}

/** Finds only an enabled button: a disabled one ignores a press, as the shutter does before its camera is ready. */
export const button = (name: string) => () => screen.getByRole('button', { name, disabled: false });

export const withId = (testID: string) => () => screen.getByTestId(testID);

/** From the login screen. */
export async function logIn(phone: string) {
  const { phoneInput, passwordInput, loginButton } = testIds.TestLogin;
  fireEvent.changeText(await until(withId(phoneInput)), phone);
  fireEvent.changeText(await until(withId(passwordInput)), PASSWORD);
  await press(() => screen.getByRole('checkbox'));
  await press(withId(loginButton));
  await until(() => expect(Actions.isOpen('LoginScreen')).toBe(false));
}

const isText = (child: unknown) => typeof child === 'string' || typeof child === 'number';

function inspect() {
  commits++;
  for (const fault of faultsIn(nativeViews())) faults.add(fault);
}

/** Lays out what was drawn, and tells the views their places: a list draws no row before it knows its size. */
function layOutAnew() {
  if (laidOutAt === commits) return;
  laidOutAt = commits;
  laidOut = layOut(nativeViews());
  tellPlaces(laidOut);
}

function tellPlaces({ view, x, y, width, height, children }: Laid, left = 0, top = 0) {
  const place = [x, y, width, height].join();
  if (view.props.onLayout && places.get(view) !== place) {
    places.set(view, place);
    const measure = (done: (...frame: number[]) => void) => done(x, y, width, height, left + x, top + y);
    view.props.onLayout({
      currentTarget: { measure },
      nativeEvent: { layout: { x, y, width, height } },
      persist() {},
    });
  }
  for (const child of children) tellPlaces(child, left + x, top + y);
}

/** Shortens the testing library's message, which contains the whole tree in a thousand lines. */
function withoutTree(failure: Error) {
  const [reason = ''] = failure.message.split('\n');
  return reason.startsWith('Unable to find') ? new Error(`${reason}\nShown: ${shownTexts().join(' | ')}`) : failure;
}

function throwFaults() {
  const found = [...faults, ...platform.faults];
  faults.clear();
  platform.state.faults.clear();
  if (found.length > 0) throw new Error(found.join('\n'));
}
