import { runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { BillReview } from '@/net/services';
import { consent } from '@/platform/consent';
import { type WeChatAnswer, weChatKit } from '@/platform/weChatKit';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { LoginStore } from './LoginStore';
import { WeChatService } from './WeChatService';
import { weChatLogin } from './weChatSignIn';

const mockListeners = new Set<(answer: WeChatAnswer) => void>();

jest.mock('@/platform/weChatKit', () => ({
  weChatKit: {
    isWXAppSupportApi: jest.fn(async () => true),
    isWXAppInstalled: jest.fn(async () => true),
    sendAuthRequest: jest.fn(async () => {}),
    launchMiniProgram: jest.fn(async () => {}),
    onAnswer: (listener: () => void) => {
      mockListeners.add(listener);
      return () => mockListeners.delete(listener);
    },
  },
}));

const kit = jest.mocked(weChatKit);
const settled = () => new Promise((resolve) => setTimeout(resolve));

function answer(given: WeChatAnswer) {
  for (const listener of [...mockListeners]) listener(given);
}

beforeEach(() => {
  jest.clearAllMocks();
  mockListeners.clear();
  consent.grant();
  LoginStore.reset();
  Toast.hideMessages();
});

test('WeChat is asked nothing before the driver has agreed; then it opens the page of the payment', async () => {
  consent.isGranted = false;
  WeChatService.openWechat(false, { billCode: '运&1' });
  await settled();
  expect(kit.isWXAppSupportApi).not.toHaveBeenCalled();

  consent.grant();
  await settled();
  const { pathname, searchParams } = new URL(kit.launchMiniProgram.mock.calls[0]?.[0].path ?? '', 'https://wechat');
  expect(pathname).toBe('/subpackage/pages/task_details/index');
  expect(JSON.parse(searchParams.get('data') ?? '')).toEqual({ billCode: '运&1', isApp: true });
});

test.each([
  ['当前微信版本不支持', () => kit.isWXAppSupportApi.mockResolvedValueOnce(false)],
  ['请先安装微信', () => kit.isWXAppInstalled.mockResolvedValueOnce(false)],
  ['车队长无法登录小程序', () => runInAction(() => Object.assign(LoginStore, { userInfo: { isDriverTeam: true } }))],
])('no payment begins after "%s"', async (message, prepare) => {
  prepare();
  WeChatService.openWechat(true, {});
  await settled();
  expect(Toast.message?.text).toContain(message);
  expect(kit.launchMiniProgram).not.toHaveBeenCalled();
});

test('only the answer to the newest sign-in counts, and only once', async () => {
  const heard = jest.fn();
  const subscription = AppEventEmitter.addListener('wxLoginEvent', heard);
  weChatLogin();
  weChatLogin();
  await settled();
  const [older, newest] = kit.sendAuthRequest.mock.calls.map(([, state]) => state);
  for (const [code, state] of [
    ['unasked', undefined],
    ['older', older],
    ['right', newest],
    ['again', newest],
  ]) {
    answer({ type: 'SendAuth.Resp', code, state });
  }
  expect(heard.mock.calls).toEqual([[{ wxCode: 'right' }]]);
  subscription.remove();
});

test.each<[extraData: unknown, asked: string[][]]>([
  [{ aggregationPay_Id: 'p1' }, [['p1']]],
  ['{"aggregationPay_Id":"p1"}', [['p1']]],
  [undefined, []],
  ['{broken', []],
  [{ paySource: 'AppGrabOrders' }, []],
])('coming back with %j asks the platform about %j', async (extraData, asked) => {
  const refresh = jest.spyOn(BillReview.getAggregationPayService(), 'refreshOrder');
  refresh.mockRejectedValue(new Failure('refused'));
  WeChatService.initWeChat();
  answer({ type: 'WXLaunchMiniProgramReq.Resp', extraData });
  await settled();
  expect(refresh.mock.calls).toEqual(asked);
});

test('a paid grab is asked about and shown once, however soon or late the second word of it comes', async () => {
  const refresh = jest.spyOn(BillReview.getAggregationPayService(), 'refreshOrder').mockClear();
  refresh.mockResolvedValue({ transactionStatus: 'success', transactionStatusDescription: '' });
  jest.spyOn(Actions, 'currentScene', 'get').mockReturnValue('MainScreen');
  const opened = jest.spyOn(Actions, 'push').mockImplementation();
  WeChatService.initWeChat();
  const tell = () =>
    WeChatService.receivePayResult({ method: 'Bill.PaySubmitScrambleResult', code: 1, msg: 'Scramble', data: 2 });
  tell();
  tell();
  await settled();
  tell();
  await settled();
  answer({ type: 'WXLaunchMiniProgramReq.Resp', extraData: { aggregationPay_Id: '2', paySource: 'AppGrabOrders' } });
  await settled();
  expect(refresh.mock.calls).toEqual([[2]]);
  expect(opened).toHaveBeenCalledTimes(1);
});
