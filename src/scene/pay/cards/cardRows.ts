/** The rows of all bank-card forms. A form with other wording spreads a row and overrides its texts. */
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
  /** False hides the star of a required row. */
  isStar?: boolean;
}

export interface TypedRow
  extends Wording,
    Pick<
      FormRowConfig<'input'>,
      | 'maxLength'
      | 'isPhone'
      | 'isNumber'
      | 'isChineseInput'
      | 'keyboardType'
      | 'regular'
      | 'multiline'
      | 'secureTextEntry'
    > {
  name: TypedField;
  check?: { passes(text: string, form: CardForm): boolean; tip: TextKey };
  hasCamera?: boolean;
}

interface ChosenRow extends Wording {
  choice(form: CardForm): FormRowConfig<'picker' | 'comPicker'>;
}

export type CardRow = TypedRow | ChosenRow;

const digits = { isNumber: true, keyboardType: 'numeric', regular: Regular.checkInt } as const;
const sixDigits = { ...digits, maxLength: 6, secureTextEntry: true } as const;

export const cardRows = {
  holder: {
    name: 'cardholder',
    label: 'stores.ope_42' /* 开户姓名 */,
    placeholder: 'OpenWalletPFECG.stoo9' /* 请输入开户姓名 */,
    isChineseInput: true,
    maxLength: 20,
  },
  idNo: {
    name: 'idNo',
    label: 'stores.ope_56' /* 身份证号 */,
    placeholder: 'stores.ope_58' /* 请输入身份证号 */,
    isNumber: true,
    maxLength: 20,
    check: { passes: (_, form) => form.isIdNoValid, tip: 'stores.ope_67' /* 身份证号输入错误 */ },
  },
  phone: {
    name: 'lostPhone',
    label: 'stores.ope_71' /* 预留手机号 */,
    placeholder: 'stores.ope_73' /* 请输入预留手机号 */,
    ...digits,
    isPhone: true,
    check: { passes: Regular.phoneNoTip, tip: 'stores.ope_81' /* 预留手机号输入错误 */ },
  },
  number: {
    name: 'cardNumber',
    label: 'stores.ope_86' /* 银行卡号 */,
    placeholder: 'stores.ope_88' /* 请输入银行卡号 */,
    ...digits,
    maxLength: 30,
    check: { passes: Regular.bankCardNoTip, tip: 'stores.ope_97' /* 银行卡号输入错误 */ },
    hasCamera: true,
  },
  bankName: {
    name: 'bankName',
    label: 'stores.ope_109' /* 银行名称 */,
    placeholder: 'stores.ope_193' /* 请输入银行名称 */,
    maxLength: 50,
  },
  password: {
    name: 'payPassword',
    label: 'OpenAccountPA.stoo174' /* 支付密码 */,
    placeholder: 'OpenAccountPA.stoo176' /* 请输入6位数字支付密码 */,
    ...sixDigits,
    check: { passes: Regular.payPasswordNoTip, tip: 'OpenAccountPA.stoo185' /* 支付密码输入错误 */ },
  },
  passwordAgain: {
    name: 'confirmPayPassword',
    label: 'OpenAccountPA.stoo192' /* 确认支付密码 */,
    placeholder: 'OpenAccountPA.stoo194' /* 请再次输入6位数字支付密码 */,
    ...sixDigits,
    check: { passes: (_, form) => form.isPwdEqual, tip: 'OpenAccountPA.stoo203' /* 两次密码不一致 */ },
  },
  email: {
    name: 'email',
    label: 'labels.email' /* 邮箱 */,
    placeholder: 'labels.enterEmail' /* 请输入邮箱 */,
    keyboardType: 'email-address',
    maxLength: 50,
    check: { passes: Regular.emailNoTip, tip: 'labels.wrongEmail' /* 邮箱输入错误 */ },
  },
  code: {
    name: 'verifyCode',
    label: 'pay.ban_245' /* 验证码 */,
    placeholder: 'login.inputSmsCode' /* 请输入验证码 */,
    ...digits,
    maxLength: 7,
    check: {
      passes: (text) => RegularUtil.verify(text, 'validCode', false),
      tip: 'labels.wrongCode' /* 验证码输入错误 */,
    },
  },

  branch: {
    label: 'labels.bankBranch' /* 开户行网点 */,
    placeholder: 'labels.chooseBankBranch' /* 请选择开户行网点 */,
    choice: (form) => ({ rowType: 'comPicker', select: form.bankName, callBack: form.chooseBranch, multiline: true }),
  },
  bank: {
    label: 'stores.ope_109' /* 银行名称 */,
    placeholder: 'BindBankPA.stob191' /* 请选择银行名称 */,
    choice: (form) => ({ rowType: 'comPicker', select: form.bankName, callBack: form.chooseBank }),
  },
  province: {
    label: 'labels.bankProvince' /* 开户行省份 */,
    placeholder: 'labels.chooseBankProvince' /* 请选择开户行省份 */,
    choice: (form) => ({ rowType: 'comPicker', select: form.province?.provName, callBack: form.chooseProvince }),
  },
  city: {
    label: 'labels.bankCity' /* 开户行城市 */,
    placeholder: 'labels.chooseBankCity' /* 请选择开户行城市 */,
    choice: (form) => ({ rowType: 'comPicker', select: form.city?.name, callBack: form.chooseCity }),
  },
  bankType: {
    label: 'labels.bankType' /* 银行类型 */,
    placeholder: 'labels.chooseBankType' /* 请选择银行类型 */,
    choice: (form) => ({
      rowType: 'picker',
      name: 'bankTypes',
      select: form.bankTypes,
      selectItem: Object.values(BankType),
    }),
  },
  sex: {
    label: 'ShipownerAuth.stos74' /* 性别 */,
    placeholder: 'ShipownerAuth.stos76' /* 请选择性别 */,
    choice: (form) => ({ rowType: 'picker', name: 'sex', select: form.sex?.name, selectItem: PickerDataStore.sexList }),
  },
} satisfies Record<string, CardRow>;
