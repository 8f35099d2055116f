/** What WeChat says when it hands control back. */
export type WeChatAnswer =
  | { type: 'SendAuth.Resp'; code?: string; state?: string }
  | { type: 'WXLaunchMiniProgramReq.Resp'; extraData?: unknown };

export interface MiniProgram {
  /** The account of the mini program. */
  userName: string;
  /** 0 is the released version. */
  miniProgramType: number;
  path: string;
}

/** WeChat's kit as a phone build links it. Callers use `weChat`, which waits for the driver's consent. */
export interface WeChatKit {
  registerApp(appId: string, universalLink: string): Promise<unknown>;
  /** Whether a WeChat login is worth offering on this device. */
  isSupportWXLogin(): Promise<boolean>;
  /** False only for a WeChat that is installed and too old. */
  isWXAppSupportApi(): Promise<boolean>;
  isWXAppInstalled(): Promise<boolean>;
  /** The answer brings `state` back. */
  sendAuthRequest(scope: string, state: string): Promise<unknown>;
  launchMiniProgram(program: MiniProgram): Promise<unknown>;
  /** Gives the function that ends the listening. */
  onAnswer(listener: (answer: WeChatAnswer) => void): () => void;
}

export declare const weChatKit: WeChatKit;
