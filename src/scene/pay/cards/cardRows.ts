/** The rows that the forms of cards are made of. A form that words one differently spreads it and gives its own texts. */
import type { FormRowConfig } from '@/components/CommonRow/rows';
import type { TextKey } from '@/i18n/tables';
import { BankType } from '@/model/BillEnums';
import { Regular } from '@/shell/settings/Regular';
import { RegularUtil } from '@/shell/settings/RegularUtil';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';
import type { CardForm, TypedField } from './CardForm';

interface Wording {
  label: TextKey;
  placeholder: TextKey;
  /** False: it is required all the same. */
  isStar?: boolean;
}

export interface TypedRow
  extends Wording,
    Pick<FormRowConfig<'input'>, 'maxLength' | 'keyboardType' | 'regular' | 'multiline' | 'secureTextEntry'> {
  name: TypedField;
  check?: { passes(text: string, form: CardForm): boolean; tip: TextKey };
  hasCamera?: boolean;
}

interface ChosenRow extends Wording {
  choice(form: CardForm): FormRowConfig<'picker' | 'comPicker'>;
}

export type CardRow = TypedRow | ChosenRow;

const digits = { keyboardType: 'numeric', regular: Regular.checkInt } as const;
const sixDigits = { ...digits, maxLength: 6, secureTextEntry: true } as const;

export const cardRows = {
  holder: { name: 'cardholder', label: 'stores.ope_42', placeholder: 'stores.ope_44', maxLength: 20 },
  idNo: {
    name: 'idNo',
    label: 'stores.ope_56',
    placeholder: 'stores.ope_58',
    maxLength: 20,
    check: { passes: (_, form) => form.isIdNoValid, tip: 'stores.ope_67' },
  },
  phone: {
    name: 'lostPhone',
    label: 'stores.ope_71',
    placeholder: 'stores.ope_73',
    ...digits,
    maxLength: 11,
    check: { passes: Regular.phoneNoTip, tip: 'stores.ope_81' },
  },
  number: {
    name: 'cardNumber',
    label: 'stores.ope_86',
    placeholder: 'stores.ope_88',
    ...digits,
    maxLength: 30,
    check: { passes: Regular.bankCardNoTip, tip: 'stores.ope_97' },
    hasCamera: true,
  },
  bankName: { name: 'bankName', label: 'stores.ope_109', placeholder: 'stores.ope_193', maxLength: 50 },
  password: {
    name: 'payPassword',
    label: 'stores.ope_102',
    placeholder: 'stores.ope_104',
    ...sixDigits,
    check: { passes: Regular.payPasswordNoTip, tip: 'stores.ope_110' },
  },
  passwordAgain: {
    name: 'confirmPayPassword',
    label: 'stores.ope_116',
    placeholder: 'stores.ope_118',
    ...sixDigits,
    check: { passes: (_, form) => form.isPwdEqual, tip: 'stores.ope_119' },
  },
  email: {
    name: 'email',
    label: 'stores.ope_68',
    placeholder: 'stores.ope_70',
    keyboardType: 'email-address',
    maxLength: 50,
    check: { passes: Regular.emailNoTip, tip: 'stores.ope_78' },
  },
  code: {
    name: 'verifyCode',
    label: 'pay.ban_245',
    placeholder: 'stores.ope_181_1',
    ...digits,
    maxLength: 7,
    check: { passes: (text) => RegularUtil.verify(text, 'validCode', false), tip: 'stores.ope_183' },
  },

  branch: {
    label: 'stores.ope_160',
    placeholder: 'stores.ope_162',
    choice: (form) => ({ rowType: 'comPicker', select: form.bankName, callBack: form.chooseBranch, multiline: true }),
  },
  bank: {
    label: 'stores.ope_109',
    placeholder: 'stores.ope_111',
    choice: (form) => ({ rowType: 'comPicker', select: form.bankName, callBack: form.chooseBank }),
  },
  province: {
    label: 'stores.ope_131',
    placeholder: 'stores.ope_133',
    choice: (form) => ({ rowType: 'comPicker', select: form.province?.provName, callBack: form.chooseProvince }),
  },
  city: {
    label: 'stores.ope_146',
    placeholder: 'stores.ope_148',
    choice: (form) => ({ rowType: 'comPicker', select: form.city?.name, callBack: form.chooseCity }),
  },
  bankType: {
    label: 'stores.ope_149',
    placeholder: 'stores.ope_200',
    choice: (form) => ({
      rowType: 'picker',
      name: 'bankTypes',
      select: form.bankTypes,
      selectItem: Object.values(BankType),
    }),
  },
  sex: {
    label: 'stores.ope_94',
    placeholder: 'stores.ope_96',
    choice: (form) => ({ rowType: 'picker', name: 'sex', select: form.sex?.name, selectItem: PickerDataStore.sexList }),
  },
} satisfies Record<string, CardRow>;
