/** Each step in the wallet first asks the platform for the driver's channel, and for what is to be opened. */
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { EPayCenterViewNode, WalletViewOutput } from '@/model/api';
import { PayCenter } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { findAndOpen } from '@/shell/base/runners';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore } from '@/stores/certification/certification';
import { PayCenterStore } from './PayCenterStore';
import { openStepScreen, type StepSource } from './stepScreens';

const MOST_ROUNDS = 5;

export const jumpOpenWallet = (onNoCard?: () => void) => runStep('开通', { onNoCard });

export const jump2BindBank = () => runStep('银行绑卡', { screen: 'MainScreen' });

export const jump2MyBank = async () => AuthStateStore.isCanSkip() && runStep('银行卡管理');

export const jump2BalanceCash = (onNoCard?: () => void) => runStep('提现', { onNoCard, screen: 'MainScreen' });

export const jump2BalanceList = (onNoCard?: () => void) => runStep('支付明细', { onNoCard, screen: 'MainScreen' });

/** The callback offers to change or reset the password, unless the channel has a page of its own for that. */
export const jump2PayPassword = async (callback: () => void) =>
  AuthStateStore.isCanSkip() && runStep('支付中心管理', { callback });

export const jump2UpdatePwd = () => runStep('修改支付密码');

export const jump2ResetPwd = () => runStep('重置密码');

/** At one channel a driver can add a bank card as soon as his papers are submitted. Without a card he is led there. */
export async function authAutoBindBank() {
  const isOffered = PayCenterStore.getNodeJurisdiction('IsCanDoAuthBindBank') && settings.allowDriverBindCard;
  if (isOffered && AuthStateStore.isCanSkip()) await runStep('银行绑卡');
}

/** Runs one step at a time: taps for another one are ignored meanwhile. */
const runStep = (node: EPayCenterViewNode, source: StepSource = {}) =>
  findAndOpen(
    'walletStep',
    () => askForView(node),
    (view) =>
      view ? show(view, node, source) : Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */)),
  );

/** One payment company may answer with another step to ask for. Gives nothing if that goes on after `MOST_ROUNDS`. */
async function askForView(node: EPayCenterViewNode, rounds = MOST_ROUNDS): Promise<WalletViewOutput | undefined> {
  const view = await PayCenter.getWalletViewService().getView(node);
  if (!view) return undefined;
  PayCenterStore.setChannel(view.walletChannel);
  if (view.viewType !== 'none' || view.walletChannel !== '宝付') return view;
  return rounds > 1 ? askForView(nodeOf(view), rounds - 1) : undefined;
}

const nodeOf = ({ content }: WalletViewOutput) => (content || '开通') as EPayCenterViewNode;

function show(view: WalletViewOutput, asked: EPayCenterViewNode, source: StepSource) {
  const { viewType, content, operType } = view;
  if (viewType !== 'url' && viewType !== 'form') return openStepScreen(nodeOf(view), source);
  if (!content) return Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */));
  if (viewType === 'form')
    return Actions.push('CommonWebPage', { html: content, title: t('pay.aro_16' /* 钱包 */), isBaofuH5: true });
  const title = t(asked === '修改支付密码' ? 'pay.pay_46' /* 修改密码 */ : 'pay.aro_16' /* 钱包 */);
  return Actions.push('CommonWebPage', { url: content, title, operType });
}
