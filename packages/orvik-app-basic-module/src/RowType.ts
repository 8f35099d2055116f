/** The kinds of labelled form rows. Form configurations name them by these texts. */
export const RowType = {
  None: 'none',
  RowInput: 'input',
  RowPicker: 'picker',
  RowAddress: 'pickerAddr',
  BankAddress: 'bankAddr',
  BankCityAddress: 'bankCity',
  RowDate: 'date',
  InputCode: 'inputCode',
  ComPicker: 'comPicker',
  ComTimesPicker: 'comTime',
  PwdInput: 'pwdInput',
  Container: 'container',
} as const;

export type RowType = (typeof RowType)[keyof typeof RowType];
