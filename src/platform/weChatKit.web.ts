import type { WeChatAnswer, WeChatKit } from './weChatKit';

/** A browser has no WeChat. Outside a release a stand-in asks what it would have answered. */
const standIn = process.env.EXPO_PUBLIC_DEV_PAGES === '1' && (() => import('./weChatStandIn.web'));

const listeners = new Set<(answer: WeChatAnswer) => void>();

function deliver(answer: WeChatAnswer) {
  for (const listener of [...listeners]) listener(answer);
}

export const weChatKit: WeChatKit = {
  registerApp: async () => {},
  isSupportWXLogin: async () => Boolean(standIn),
  isWXAppSupportApi: async () => true,
  isWXAppInstalled: async () => Boolean(standIn),
  sendAuthRequest: async (_scope, state) => standIn && deliver(await (await standIn()).signIn(state)),
  launchMiniProgram: async ({ path }) => standIn && deliver(await (await standIn()).pay(path)),
  onAnswer(listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
