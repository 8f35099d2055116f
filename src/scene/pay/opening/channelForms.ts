/** What the card forms of the channels differ in. */
import type { TextKey } from '@/i18n/tables';
import type { OpenWalletInput } from '@/model/api';
import type { CardForm } from '@/scene/pay/cards/CardForm';
import { type CardRow, cardRows } from '@/scene/pay/cards/cardRows';
import type { SceneKey, SceneProps } from '@/shell/base/scenes';
import { Regular } from '@/shell/settings/Regular';

export type FormParams = SceneProps<'OpenWalletMS'>;

/** A form opens the wallet with its card, adds a card to the open wallet, or changes the card that it is given. */
type Job = 'open' | 'add' | 'edit';

/** What is sent, and what follows. */
export interface Sending {
  jobOf(params: FormParams): Job;
  /** Further fields of the request that opens the wallet, besides those that the rows fill. */
  extras?(form: CardForm): Partial<OpenWalletInput>;
  /** The texts for the driver call the opening of the wallet "binding a card". */
  isBinding?: boolean;
  /** An edit replaces the wallet's only card, and then returns to the main screen. */
  isExchange?: boolean;
}

export interface ChannelForm extends Sending {
  rows: readonly CardRow[];
  /** Who provides the payment service. */
  provider?: TextKey;
  /** A whole sentence on who provides the payment service, in place of `provider`. */
  note?: TextKey;
  /** The screen's title. Without it the title names what is done: open a wallet, bind a card or change it. */
  title?: TextKey;
  /** The text of the button, unless that is the usual one. */
  button?: TextKey;
  /** Name and ID number are never locked. */
  isHolderFree?: boolean;
  /** The form can't be left before a card has been sent. Its button has the same text as its title. */
  isCompulsory?: boolean;
}

const { holder, idNo, phone, number, bankName, branch, bank, province, city, email, bankType, sex } = cardRows;
const passwords = [cardRows.password, cardRows.passwordAgain];
const usual = [holder, idNo, phone, number];

const openOrEdit = ({ editBank }: FormParams): Job => (editBank ? 'edit' : 'open');

export const byWalletState = ({ editBank, isOpen }: FormParams): Job => (editBank ? 'edit' : isOpen ? 'open' : 'add');

const legal = ({ cardholder }: CardForm) => ({ enterprise_ChinaPay: { legalPerson: cardholder } });

export const channelForms = {
  OpenWalletPF: {
    // This bank has no request that changes a card: all is sent again as for a new wallet.
    jobOf: () => 'open',
    rows: [...usual, bankType, branch, email, ...passwords],
    provider: 'language.ind_36' /* 浦发银行 */,
  },
  OpenWalletWS: {
    jobOf: openOrEdit,
    rows: [
      { ...holder, label: 'OpenWalletWS.stoo7' /* 持卡人 */, placeholder: 'OpenWalletWS.stoo9' /* 请输入持卡人 */ },
      {
        ...idNo,
        label: 'OpenWalletWS.stoo20' /* 身份证号 */,
        placeholder: 'OpenWalletWS.stoo22' /* 请输入身份证号 */,
        check: { ...idNo.check, tip: 'OpenWalletWS.stoo32' /* 身份证号输入错误 */ },
      },
      {
        ...phone,
        label: 'OpenWalletWS.stoo36' /* 预留手机号 */,
        placeholder: 'OpenWalletWS.stoo38' /* 请输入预留手机号 */,
        check: { ...phone.check, tip: 'OpenWalletWS.stoo47' /* 预留手机号输入错误 */ },
      },
      { ...number, label: 'OpenWalletWS.stoo52' /* 卡号 */, placeholder: 'OpenWalletWS.stoo54' /* 请输入卡号 */ },
      {
        ...bankName,
        label: 'OpenWalletWS.stoo64' /* 银行名称 */,
        placeholder: 'OpenWalletWS.stoo66' /* 请输入银行名称 */,
      },
    ],
    title: 'OpenWalletWS.stoo104' /* 添加银行卡 */,
    button: 'OpenWalletWS.stoo84' /* 确认 */,
    note: 'OpenWalletWS.stoo58' /* 本项资金收付服务由浙江网商银行提供 */,
    isBinding: true,
    isExchange: true,
  },
  OpenWalletZX: {
    jobOf: openOrEdit,
    rows: [...usual, branch, ...passwords],
    extras: legal,
    provider: 'language.ind_41' /* 中信银行 */,
  },
  OpenWalletJS: {
    jobOf: openOrEdit,
    rows: [...usual, branch],
    extras: legal,
    provider: 'language.ind_42' /* 建设银行 */,
  },
  OpenWalletNX: {
    jobOf: openOrEdit,
    rows: [...usual, province, branch],
    extras: (form) => ({ bankNameProvCode: form.province?.provCode }),
    provider: 'language.ind_46' /* 农业银行 */,
  },
  OpenWalletZS: {
    jobOf: openOrEdit,
    rows: [...usual, bankName],
    provider: 'language.ind_43' /* 招商银行 */,
  },
  OpenWalletZX_ZNKF: {
    jobOf: openOrEdit,
    rows: [...usual, bankName],
    provider: 'labels.providerZX_ZNKF' /* 中信智能快付 */,
    isBinding: true,
  },
  OpenWalletPA_YQZL: {
    jobOf: openOrEdit,
    rows: [...usual, branch],
    provider: 'pay.ope_143' /* 平安银行银企直联 */,
    isBinding: true,
  },
  OpenWalletNative: {
    jobOf: openOrEdit,
    rows: [...usual, branch],
    extras: (form) => ({
      ...legal(form),
      holderName: form.cardholder,
      loginNo: form.lostPhone,
      cardNumber: form.cardNumber,
    }),
    note: 'language.ind_77' /* 本项资金收付服务由上海宝付提供 */,
  },
  OpenWalletZS_TM: {
    jobOf: byWalletState,
    rows: [...usual, bankName, ...passwords],
    provider: 'language.ind_44' /* 招商交易管家 */,
  },
  OpenWalletMS: {
    jobOf: byWalletState,
    rows: [holder, idNo, sex, phone, number, bank, province, city, ...passwords],
    extras: (form) => ({ province_Code: form.province?.provCode, city_Code: form.city?.code }),
    provider: 'language.ind_45' /* 民生银行 */,
  },
  OpenWalletVirtualWallet: {
    jobOf: ({ editBank }) => (editBank ? 'edit' : 'add'),
    rows: [
      {
        ...holder,
        placeholder: 'stores.ope_38' /* 请输入身份证姓名 */,
        check: { passes: Regular.chineseName, tip: 'stores.ope_52' /* 身份证姓名输入错误 */ },
      },
      // The keyboard of digits has no X, with which some ID numbers end.
      { ...idNo, regular: Regular.checkIdCardNum },
      { ...bankName, multiline: true },
      number,
    ],
    note: 'pay.ope_119' /* 本项资金收付服务由虚拟钱包提供 */,
    isHolderFree: true,
    isCompulsory: true,
  },
  UpdateBankCard: {
    jobOf: () => 'edit',
    rows: [
      {
        ...holder,
        label: 'stores.upd_24' /* 持卡人 */,
        placeholder: 'stores.upd_26' /* 请输入持卡人 */,
        isStar: false,
      },
      { ...idNo, check: undefined, isStar: false },
      {
        ...number,
        label: 'stores.ope_168' /* 卡号 */,
        placeholder: 'stores.ope_170' /* 请输入卡号 */,
        hasCamera: false,
      },
      { ...bankName, maxLength: 100 },
    ],
    title: 'pay.upd_33' /* 换卡 */,
    button: 'pay.ban_216' /* 更换银行卡 */,
    isHolderFree: true,
    isExchange: true,
  },
} satisfies Partial<Record<SceneKey, ChannelForm>>;

/** The rows whose values a job has no use for. */
const needless: Record<Job, readonly CardRow[]> = {
  open: [],
  add: [...passwords, sex],
  edit: [...passwords, sex, city],
};

export const rowsFor = ({ rows }: ChannelForm, job: Job) => rows.filter((row) => !needless[job].includes(row));

/**
 * The card's values that an edit begins with. If the form has no row for the phone, the old phone is left out, because
 * it may not belong to the new card.
 */
export function cardToChange(record: ChannelForm, params: FormParams) {
  const { bankData } = params;
  if (!bankData || record.jobOf(params) !== 'edit') return undefined;
  const hasPhone = record.rows.some((row) => 'name' in row && row.name === 'lostPhone');
  return hasPhone ? bankData : { ...bankData, loginNo: undefined };
}
