/** Which of the client's own screens a step opens, if the channel has no page for it. */
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { EPayCenterViewNode } from '@/model/api';
import { PayCenter } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { whileHere } from '@/shell/base/navigation';
import { orSay } from '@/shell/base/RequestRunner';
import type { SceneKey } from '@/shell/base/scenes';
import { AuthStateStore } from '@/stores/certification/certification';
import type { Channel } from './channels';
import { PayCenterStore } from './PayCenterStore';
import { getBankCards, PayStore } from './PayStore';

/** Options of the caller of a step. If the platform answers with another step, that one gets the same options. */
export interface StepSource {
  /** Called for the step that manages the pay password: offers to change or to reset it. */
  callback?: () => void;
  /** Called when there is no card to which money could be withdrawn. */
  onNoCard?: () => void;
  /** Where to return when a card is added or a password set. */
  screen?: SceneKey;
}

type OpenScreen = (channel: Channel, source: StepSource) => unknown;

/** Opens the client's screen for a step. A step without an entry in `byStep` leads to the opening of a wallet. */
export function openStepScreen(node: EPayCenterViewNode, source: StepSource) {
  const { channel, walletChannel } = PayCenterStore;
  if (!channel) return;
  const openScreen = byStep[node] ?? startOpening;
  const isFree = walletChannel === '宝付' && uncertifiedAtBF.includes(openScreen);
  if (isFree || AuthStateStore.isCanSkip()) return openScreen(channel, source);
}

const cards = () => whileHere(getBankCards()).catch(orSay('appDriverHint:toast.getBankAbnormal' /* 获取银行卡异常 */));

/**
 * Loads whether the driver has a wallet, since it can only be opened once. The known answer may be about his former
 * bank, if the operator has moved him to another.
 */
const isStateKnown = async () => !PayStore.holderId || whileHere(PayStore.getHasWallet());

const formByState: OpenScreen = async ({ form }) =>
  form && (await isStateKnown()) && Actions.push(form, { isOpen: !PayStore.walletOpenSuccess });

/** By the `opening` and `binding` of a channel. */
const byMethod: Record<Channel['opening'] | Channel['binding'], OpenScreen> = {
  addCard: (_, { callback, screen }) => (callback ? callback() : Actions.push('AddPersonalCard', { screen })),
  form: ({ form }) => form && Actions.push(form),
  formByState,
  formIfNoCard: async (channel, source) => (await cards()).length === 0 && formByState(channel, source),
  async signFirst() {
    // After the bank's page comes a form that depends on whether the wallet is open.
    if (!(await isStateKnown())) return;
    const holder = { certificateNo: AuthStateStore.getRoleIDNo(), certificateName: AuthStateStore.getRoleName() };
    const page = await whileHere(PayCenter.getWalletService().sign_Auth(holder));
    if (page?.content) Actions.push('MSSignAuthWebview', { url: page.content, title: t('pay.aro_39' /* 签约授权 */) });
    else Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */));
  },
  accountFirst: async () =>
    (await isStateKnown()) && Actions.push(PayStore.walletOpenSuccess ? 'BindBankPA' : 'OpenAccountPA'),
  bindPA: () => Actions.push('BindBankPA'),
  onMyTab: () => PayCenterStore.setOpeningAsked(true),
  asOpening: (channel) => startOpening(channel, {}),
};

const startOpening: OpenScreen = (channel) => byMethod[channel.opening](channel, {});

const withdraw: OpenScreen = async (_, { onNoCard }) => {
  const bankData = await cards();
  if (bankData.length > 0) Actions.push('BalanceCash', { bankData });
  else onNoCard?.();
};

const byStep: Partial<Record<EPayCenterViewNode, OpenScreen>> = {
  提现: withdraw,
  提现明细: withdraw,
  支付明细: () => Actions.push('BalanceList'),
  银行卡管理: async (channel) => ((await cards()).length > 0 ? Actions.push('NewBankList') : startOpening(channel, {})),
  银行绑卡: (channel, source) => byMethod[channel.binding](channel, source),
  预绑银行卡: () => PayCenterStore.walletChannel === '宝付' && Actions.push('PreBindingCard'),
  支付中心管理: (_, { callback }) => callback?.(),
  设置支付密码: (_, { screen = 'NewBankList' }) => Actions.push('CheckPayPwd', { pwdType: 2, screen }),
  修改支付密码: () => Actions.push('CheckPayPwd', { pwdType: 1, screen: 'MainScreen' }),
  重置密码: () => Actions.push('FindPayPwd'),
  // No channel has a screen for it.
  免短签约: () => {},
};

/** At 宝付 these steps are open to drivers without a passed certification, too. */
const uncertifiedAtBF = [startOpening, withdraw, byStep.支付明细, byStep.支付中心管理, byStep.预绑银行卡];
