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
  /** What the opening takes besides what the rows hold. */
  extras?(form: CardForm): Partial<OpenWalletInput>;
  /** To the driver the opening is only the binding of a card. */
  isBinding?: boolean;
  /** An edit is the exchange of the wallet's one card, and ends on the main screen. */
  isExchange?: boolean;
}

export interface ChannelForm extends Sending {
  rows: readonly CardRow[];
  note?: TextKey;
  /** For every job. */
  title?: TextKey;
  /** For every job. */
  button?: TextKey;
  /** Name and ID number are never locked. */
  isHolderFree?: boolean;
  /** It is left only by handing a card in. Its button reads as its title. */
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
    // This bank has no request that changes a card: it is told everything anew.
    jobOf: () => 'open',
    rows: [...usual, bankType, branch, email, ...passwords],
    note: 'pay.ope_148',
  },
  OpenWalletWS: {
    jobOf: openOrEdit,
    rows: [
      { ...holder, label: 'OpenWalletWS.stoo7', placeholder: 'OpenWalletWS.stoo9' },
      {
        ...idNo,
        label: 'OpenWalletWS.stoo20',
        placeholder: 'OpenWalletWS.stoo22',
        check: { ...idNo.check, tip: 'OpenWalletWS.stoo32' },
      },
      {
        ...phone,
        label: 'OpenWalletWS.stoo36',
        placeholder: 'OpenWalletWS.stoo38',
        check: { ...phone.check, tip: 'OpenWalletWS.stoo47' },
      },
      { ...number, label: 'OpenWalletWS.stoo52', placeholder: 'OpenWalletWS.stoo54' },
      { ...bankName, label: 'OpenWalletWS.stoo64', placeholder: 'OpenWalletWS.stoo66' },
    ],
    title: 'OpenWalletWS.stoo104',
    button: 'OpenWalletWS.stoo84',
    note: 'OpenWalletWS.stoo58',
    isBinding: true,
    isExchange: true,
  },
  OpenWalletZX: { jobOf: openOrEdit, rows: [...usual, branch, ...passwords], extras: legal, note: 'pay.ope_102' },
  OpenWalletJS: { jobOf: openOrEdit, rows: [...usual, branch], extras: legal, note: 'pay.ope_79' },
  OpenWalletNX: {
    jobOf: openOrEdit,
    rows: [...usual, province, branch],
    extras: (form) => ({ bankNameProvCode: form.province?.provCode }),
    note: 'pay.ope_80',
  },
  OpenWalletZS: { jobOf: openOrEdit, rows: [...usual, bankName], note: 'pay.ope_65' },
  OpenWalletZX_ZNKF: { jobOf: openOrEdit, rows: [...usual, bankName], note: 'language.ind_78', isBinding: true },
  OpenWalletPA_YQZL: { jobOf: openOrEdit, rows: [...usual, branch], note: 'language.ind_76', isBinding: true },
  OpenWalletNative: {
    jobOf: openOrEdit,
    rows: [...usual, branch],
    extras: (form) => ({
      ...legal(form),
      holderName: form.cardholder,
      loginNo: form.lostPhone,
      cardNumber: form.cardNumber,
    }),
    note: 'language.ind_77',
  },
  OpenWalletZS_TM: { jobOf: byWalletState, rows: [...usual, bankName, ...passwords], note: 'pay.ope_131' },
  OpenWalletMS: {
    jobOf: byWalletState,
    rows: [holder, idNo, sex, phone, number, bank, province, city, ...passwords],
    extras: (form) => ({ province_Code: form.province?.provCode, city_Code: form.city?.code }),
    note: 'pay.ope_132',
  },
  OpenWalletVirtualWallet: {
    jobOf: ({ editBank }) => (editBank ? 'edit' : 'add'),
    rows: [
      { ...holder, placeholder: 'stores.ope_38', check: { passes: Regular.chineseName, tip: 'stores.ope_52' } },
      // The keyboard of digits has no X, with which some ID numbers end.
      { ...idNo, regular: Regular.checkIdCardNum },
      { ...bankName, multiline: true },
      number,
    ],
    note: 'pay.ope_119',
    isHolderFree: true,
    isCompulsory: true,
  },
  UpdateBankCard: {
    jobOf: () => 'edit',
    rows: [
      { ...holder, label: 'stores.upd_24', placeholder: 'stores.upd_26', isStar: false },
      { ...idNo, check: undefined, isStar: false },
      { ...number, label: 'stores.ope_168', placeholder: 'stores.ope_170', maxLength: 20, hasCamera: false },
      { ...bankName, maxLength: 100 },
    ],
    title: 'pay.upd_33',
    button: 'pay.ban_216',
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

/** What an edit begins with. A phone or a branch that the form does not show may not fit the new card, and is left out. */
export function cardToChange(record: ChannelForm, params: FormParams) {
  const { bankData } = params;
  if (!bankData || record.jobOf(params) !== 'edit') return undefined;
  const hasPhone = record.rows.some((row) => 'name' in row && row.name === 'lostPhone');
  return {
    ...bankData,
    loginNo: hasPhone ? bankData.loginNo : undefined,
    openedBankNodeCode: record.rows.includes(branch) ? bankData.openedBankNodeCode : undefined,
  };
}
