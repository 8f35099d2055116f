import { screen } from '@testing-library/react-native/pure';
import { Toast } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import { Actions } from '@/shell/base/Actions';
import { drivers } from '../e2e/client';
import { rest, sees, startClient } from './client';

/** What the phone is told of the scene on top, and what it tells. */
const topScene = () =>
  screen.UNSAFE_root.findAll(({ type, props }) => typeof type === 'string' && props.onDismissed).at(-1)?.props;

beforeAll(() => startClient({ as: drivers.certified }));

test('a scene that the phone has closed takes its toasts along; one that the client closes does not', async () => {
  for (const [close, toasts] of [
    [Actions.pop, 1],
    [() => topScene()?.onDismissed({ nativeEvent: { dismissCount: 1 } }), 0],
  ] as const) {
    Actions.push('ModifyPwd');
    await sees('确认新密码');
    Toast.loading('正在上传...');
    close();
    expect([Actions.currentScene, Toast.loadings.length]).toEqual(['MainScreen', toasts]);
    await rest();
  }
});

// Android has no such swipe.
if (Platform.OS === 'ios') {
  test('a page that owns its way back cannot be swiped away', async () => {
    Actions.push('ModifyPwd');
    await rest();
    expect(topScene()?.gestureEnabled).not.toBe(false);
    Actions.push('WXBindPhoe', { openId: '' });
    await rest();
    expect(topScene()?.gestureEnabled).toBe(false);
  });
}
