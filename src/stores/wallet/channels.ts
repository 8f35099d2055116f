import type { TextKey } from '@/i18n/tables';
import type { EWalletChannel } from '@/model/api';
import type { SceneKey } from '@/shell/base/scenes';

/** The features that a channel may switch on in the client. */
export type JurisdictionNode =
  /** The My tab has a row for the pay password. */
  | 'ShowPasswordManager'
  /** A driver may apply to lead a fleet. */
  | 'ShowApplyCarTeam'
  /** A fleet's leader may hand an order to one of his drivers. */
  | 'TransferOrder'
  /** The My tab has a row for the fleet. */
  | 'PersonalCenterCarTeam'
  /** A grab names the driver's fleet. */
  | 'IsSupportCarTeam'
  /** Whoever joins a fleet first allows the payment company to deduct for it. */
  | 'IsAccountOpeningAuthorization'
  /** The ID card that the payment company holds can be renewed. */
  | 'BankChannelIsCanUpdateIdCardInfo'
  /** A card is taken as soon as the papers are handed in. */
  | 'IsCanDoAuthBindBank'
  /** The wallet is opened first, and gets its card in a second step. */
  | 'isOpenAndBindSeparate'
  /** The channel keeps a balance. The others pay straight onto the card. */
  | 'isWallet';

export interface Channel {
  /** Who provides the payment service. */
  provider: TextKey;
  flags: readonly JurisdictionNode[];
  /** The screen of its card form. */
  form?: Extract<SceneKey, `OpenWallet${string}`>;
  /** How the wallet is opened; `stepScreens.ts` has a function for each way. */
  opening: 'addCard' | 'form' | 'formByState' | 'formIfNoCard' | 'signFirst' | 'accountFirst' | 'onMyTab';
  /** How a card is added. */
  binding: 'addCard' | 'bindPA' | 'asOpening';
  /** The card may be exchanged for another in the form. */
  changeBank?: boolean;
  /** The card may be corrected in the form. */
  editBank?: boolean;
  /** The wallet is never left without a card: its button reads "change" in place of "unbind". */
  keepsCard?: boolean;
  /** The list of cards offers to add one when it is empty. */
  addsToEmptyList?: boolean;
  /** A withdrawal is confirmed on the company's page, and not with the pay password. */
  confirmsOnPage?: boolean;
}

const fleetWithoutTransfer = ['ShowApplyCarTeam', 'PersonalCenterCarTeam', 'IsSupportCarTeam'] as const;
const fleet = [...fleetWithoutTransfer, 'TransferOrder'] as const;
const guardedWallet = [...fleet, 'ShowPasswordManager', 'isWallet'] as const;

const editableForm = { opening: 'form', binding: 'addCard', changeBank: true, editBank: true } as const;
const formForAll = { ...editableForm, binding: 'asOpening' } as const;

/** The banks and payment companies. One that is not here has no feature, and none of its steps opens anything. */
export const channels: Partial<Record<EWalletChannel, Channel>> = {
  Orvik: {
    provider: 'language.ind_35' /* 上海宝付 */,
    flags: [],
    form: 'OpenWalletNative',
    opening: 'addCard',
    binding: 'addCard',
    changeBank: true,
    addsToEmptyList: true,
  },
  浦发: {
    provider: 'language.ind_36' /* 浦发银行 */,
    flags: ['ShowPasswordManager', 'isWallet'],
    form: 'OpenWalletPF',
    opening: 'form',
    binding: 'addCard',
    changeBank: true,
  },
  网商: {
    provider: 'language.ind_37' /* 浙江网商银行 */,
    flags: [...fleet, 'isWallet'],
    form: 'OpenWalletWS',
    opening: 'onMyTab',
    binding: 'addCard',
    changeBank: true,
    keepsCard: true,
  },
  宝付: {
    provider: 'language.ind_35' /* 上海宝付 */,
    flags: [...fleet, 'IsAccountOpeningAuthorization', 'BankChannelIsCanUpdateIdCardInfo', 'isWallet'],
    opening: 'onMyTab',
    binding: 'addCard',
    confirmsOnPage: true,
  },
  中信: {
    provider: 'language.ind_41' /* 中信银行 */,
    flags: [...fleet, 'ShowPasswordManager'],
    form: 'OpenWalletZX',
    ...editableForm,
  },
  农业银行: { provider: 'language.ind_46' /* 农业银行 */, flags: [], form: 'OpenWalletNX', ...editableForm },
  招商银行: { provider: 'language.ind_43' /* 招商银行 */, flags: fleet, form: 'OpenWalletZS', ...formForAll },
  建设银行: {
    provider: 'language.ind_42' /* 建设银行 */,
    flags: fleetWithoutTransfer,
    form: 'OpenWalletJS',
    ...editableForm,
  },
  招商交易管家: {
    provider: 'language.ind_44' /* 招商交易管家 */,
    flags: guardedWallet,
    form: 'OpenWalletZS_TM',
    ...formForAll,
    opening: 'formByState',
  },
  虚拟钱包: {
    provider: 'language.ind_44' /* 招商交易管家 */,
    flags: [...fleet, 'IsCanDoAuthBindBank'],
    form: 'OpenWalletVirtualWallet',
    ...formForAll,
    opening: 'formIfNoCard',
  },
  民生: {
    provider: 'language.ind_45' /* 民生银行 */,
    flags: guardedWallet,
    form: 'OpenWalletMS',
    opening: 'signFirst',
    binding: 'asOpening',
    editBank: true,
  },
  平安钱包: {
    provider: 'language.ind_38' /* 平安银行 */,
    flags: [...guardedWallet, 'isOpenAndBindSeparate'],
    opening: 'accountFirst',
    binding: 'bindPA',
    keepsCard: true,
  },
  浦发E存管: {
    provider: 'language.ind_39' /* 浦发E存管 */,
    flags: [...guardedWallet, 'isOpenAndBindSeparate'],
    form: 'OpenWalletPFECG',
    opening: 'formByState',
    binding: 'asOpening',
    keepsCard: true,
  },
  平安银企直联: {
    provider: 'pay.ope_143' /* 平安银行银企直联 */,
    flags: fleet,
    form: 'OpenWalletPA_YQZL',
    ...formForAll,
  },
  中信智能快付: {
    provider: 'labels.providerZX_ZNKF' /* 中信智能快付 */,
    flags: fleet,
    form: 'OpenWalletZX_ZNKF',
    ...formForAll,
  },
};
