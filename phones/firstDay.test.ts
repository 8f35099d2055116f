import { fireEvent, screen } from '@testing-library/react-native/pure';
import { Linking, Platform } from 'react-native';
import { WebView } from 'react-native-webview';
import components from '@/i18n/tables/components.json';
import { StorageKeys } from '@/model/StorageKeys';
import testIds from '@/model/testIds.json';
import { Actions } from '@/shell/base/Actions';
import { openLink } from '@/start/openLink';
import { appProfile } from '@/utils/appProfile';
import { drivers } from '../e2e/client';
import { button, logIn, press, rest, sees, startClient, until, withId } from './client';
import { ANSWERS, files, platform, writtenAt } from './device';

// One driver's first day with the client: each test goes on where the one before has ended.
const phone = drivers.certified;
const leftovers = ['file:///cache/Camera/old.jpg', 'file:///cache/DocumentCopies/1/contract.pdf'];
const newPhoto = 'file:///cache/Camera/new.jpg';
const { taskTab, billTab, mineTab, receiptTab } = testIds.TestTabbar;

// The operator's own privacy notice is shorter than the placeholder.
components.texts['components.agr_140'] = '';

test('he agrees to the privacy notice, which only Android lets him refuse', async () => {
  for (const file of [...leftovers, newPhoto]) files.set(file, new Uint8Array(1));
  for (const file of leftovers) writtenAt.set(file, Date.now() - 7_200_000);
  await startClient({ stored: { [StorageKeys.storeKey + appProfile.clientKey]: '' } });
  await sees('个人信息保护指引');
  expect(screen.queryAllByText('拒绝')).toHaveLength(Platform.OS === 'android' ? 1 : 0);
  await press(withId(testIds.TestModal.privacyButton));
  await until(() => expect(screen.queryByText('个人信息保护指引')).toBeNull());
});

test('what earlier runs have left is gone, but not a photo for which Android may just have ended the client', async () => {
  await until(() => expect(leftovers.filter((file) => files.has(file))).toEqual([]));
  expect(files.has(newPhoto)).toBe(true);
});

test.each([
  ['at the login', () => press(() => screen.getByText('请点击登录'))],
  [
    'around',
    async () => {
      await press(button('返回'));
      await press(withId(taskTab));
    },
  ],
])('an invitation is still there when he has looked %s first', async (_where, turnAway) => {
  openLink({ host: 'register', promotionCode: drivers.teamLeader });
  await turnAway();
  await press(button('立即注册'));
  await until(() => expect(screen.getByLabelText('邀请码').props.value).toBe(drivers.teamLeader));
  Actions.popTo('MainScreen');
});

test('he logs in and opens each tab', async () => {
  await press(withId(taskTab));
  await logIn(phone);
  for (const tab of [taskTab, billTab, receiptTab, mineTab]) {
    await press(withId(tab));
    await until(() => expect(screen.getByTestId(tab).props.accessibilityState.selected).toBe(true));
  }
  await sees(phone);
});

test.each([
  ['his album', [0xff, 0xd8, 1], ['从相册选择']],
  ['the camera', [0xff, 0xd8, 2], ['拍照上传', '快门', '使用照片']],
])('he uploads a picture from %s', async (source, picture, buttons) => {
  files.set(`file:///${source}/me.jpg`, new Uint8Array(picture));
  // The button ignores a quick second press.
  await new Promise((resolve) => setTimeout(resolve, 1500));
  await press(button('头像'));
  for (const name of buttons) await press(button(name));
  await press(button('确定'));
  await until(() => {
    const fileId = platform.state.driverWithPhone(phone)?.user.headPicture;
    expect([...(platform.state.files.get(fileId ?? '')?.bytes ?? [])]).toEqual(picture);
  });
});

test("a banner's page hands him on to his payment app", async () => {
  const url = 'alipays://platformapi/startapp';
  Actions.push('ContractWebview', { url: 'https://shop.test', isBanner: true });
  const page = await until(() => screen.UNSAFE_getByType(WebView));
  expect(page.props.onShouldStartLoadWithRequest({ url })).toBe(false);
  expect(Linking.openURL).toHaveBeenCalledWith(url);
});

test('the platform tells him that he has logged in on another phone', async () => {
  await until(() => expect(platform.hub.isConnected(phone)).toBe(true));
  platform.forceLogout(phone);
  await sees('您的账号已在其他设备登录');
  await press(button('确定'));
  await until(withId(testIds.TestLogin.loginPage));
});

test("he may go on there, and the next driver's login leaves nothing of him", async () => {
  const answers = () => [...files.keys()].filter((name) => name.startsWith(ANSWERS));
  expect(answers()).toEqual([]);
  // An earlier version has let Android keep them.
  files.set(`${ANSWERS}/0`, new Uint8Array(1));
  const paper = 'file:///cache/ImagePicker/licence.jpg';
  const clear = jest.fn(async () => {});
  globalThis.expo.modules.WebData = { clear };
  files.set(paper, new Uint8Array(1));
  await logIn(phone);
  expect([files.has(paper), clear.mock.calls.length]).toEqual([true, 0]);
  await until(() => expect(platform.hub.isConnected(phone)).toBe(true));
  await rest();
  platform.forceLogout(phone);
  await press(button('确定'));
  await logIn(drivers.onTheRoad);
  expect([files.has(paper), answers(), clear.mock.calls.length]).toEqual([false, [], 1]);
});

test('who has forgotten his password finds his own number at the login afterwards, not that of the driver before', async () => {
  const { phoneInput } = testIds.TestLogin;
  await until(() => expect(platform.hub.isConnected(drivers.onTheRoad)).toBe(true));
  platform.forceLogout(drivers.onTheRoad);
  await press(button('确定'));
  fireEvent.changeText(await until(withId(phoneInput)), phone);
  await press(button('忘记密码'));
  await press(button('获取验证码'));
  await sees('验证码发送成功');
  const { code = '' } = platform.state.smsCodes.sent.at(-1) ?? {};
  for (const [label, text] of [
    ['验证码', code],
    ['密码', 'my-new-password'],
    ['确认密码', 'my-new-password'],
  ] as const)
    fireEvent.changeText(screen.getByLabelText(label), text);
  await press(button('确定'));
  await sees('修改密码成功');
  await until(() => expect(screen.getByTestId(phoneInput).props.value).toBe(phone));
});
