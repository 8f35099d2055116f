import { BugsnagHelper, px2sp, radius, space } from 'orvik-app-basic-module';
import { PickerTime } from 'orvik-app-basic-module/wheel';
import type { ReactNode } from 'react';
import { StyleSheet, Text, type TextInput } from 'react-native';
import { colors, textStyles } from '@/shell/base/theme';
import { ButtonGroups } from './ButtonGroups';
import type { FormState } from './FormState';
import { AgreementRow } from './fields/AgreementRow';
import { ComPicker } from './fields/ComPicker';
import { ImagePickerView } from './fields/ImagePickerView';
import { PickerPlateView } from './fields/PickerPlateView';
import { PickerRowView } from './fields/PickerRowView';
import { PlateKeyboard } from './fields/PlateKeyboard';
import { BankPickerProvincialView, PickerProvincialView } from './fields/regionPickers';
import { SeparatorLine } from './fields/SeparatorLine';
import { CustomAttachmentRows, UploadFileRow } from './fields/UploadFileRow';
import type { FormRowConfig, RowKind } from './rows';
import { CodeRow, PasswordRow } from './secretRows';
import { TextRow } from './TextRow';

const CARD_GAP = 8;

/** Where a row stands. */
interface Place {
  form: FormState;
  key: string;
  isInvalid?: boolean;
  /** The rows are cards, set in from the edges of the screen. */
  isRounded?: boolean;
}

type RowView<Kind extends RowKind> = (row: FormRowConfig<Kind>, place: Place) => ReactNode;

/** The change report of a row. */
const reporter =
  ({ name = '' }: FormRowConfig, { form }: Place) =>
  (value: unknown, index?: number | string) =>
    form.onChange(name, value, index);

const textProps = (row: FormRowConfig<'input' | 'pwdInput' | 'inputCode'>, place: Place) => ({
  ...row,
  isInvalid: place.isInvalid,
  inputRef: (input: TextInput | null) => void place.form.inputs.set(place.key, input),
  onChange: reporter(row, place),
  onBlurText: () => {
    row.onBlurText?.();
    place.form.props.onBlurText?.();
  },
  onFocusText: () => {
    row.onFocusText?.();
    place.form.onFocusText();
  },
});

const dateRow: RowView<'date' | 'comTime'> = (row, place) => (
  <PickerTime {...row} endView={row.endView === true} onChange={reporter(row, place)} />
);

const bankRegionRow: RowView<'bankAddr' | 'bankCity'> = (row, place) => (
  <BankPickerProvincialView {...row} onChange={reporter(row, place)} />
);

const rowViews: { [Kind in RowKind]: RowView<Kind> } = {
  input: (row, place) => <TextRow {...textProps(row, place)} />,
  pwdInput: (row, place) => <PasswordRow {...textProps(row, place)} />,
  inputCode: (row, place) => <CodeRow {...textProps(row, place)} />,
  picker: (row, place) => <PickerRowView {...row} onChange={reporter(row, place)} />,
  comPicker: (row) => <ComPicker {...row} />,
  pickerAddr: (row, place) => <PickerProvincialView {...row} onChange={reporter(row, place)} />,
  bankAddr: bankRegionRow,
  bankCity: bankRegionRow,
  date: dateRow,
  comTime: dateRow,
  none: () => null,
  container: () => null,

  plateType: (row, place) => <PickerPlateView {...row} onChange={reporter(row, place)} />,
  imgPicker: (row) => <ImagePickerView {...row} />,
  uploadFileRow: (row) => <UploadFileRow {...row} />,
  customAttachment: (row) => <CustomAttachmentRows {...row} />,
  changeUri: ({ label }) => <Text style={styles.caption}>{label}</Text>,
  line: (row, { isRounded }) => <SeparatorLine thickness={isRounded ? CARD_GAP : undefined} {...row} />,
  custom: ({ render }) => render(),
  refuseText: ({ refuseText }, { isRounded }) => (
    <Text style={[styles.notice, !isRounded && styles.inset]}>{refuseText}</Text>
  ),
  plainText: ({ plainText, plainTextStyle }) => <Text style={plainTextStyle}>{plainText}</Text>,
  agreement: (row) => <AgreementRow {...row} />,

  buttonGroup: ({ buttonGroup }, { form }) => <ButtonGroups groups={buttonGroup} form={form} />,
  plateNumber: (row, { form }) => <PlateKeyboard {...row} callback={(typed) => form.onChange('plateNumber', typed)} />,
  bottomView: ({ bottomView }) => bottomView,
};

/** The widget of a row; for a field, what stands in the place of its value. */
export function drawRow<Kind extends RowKind>(row: FormRowConfig<Kind>, place: Place) {
  if (Object.hasOwn(rowViews, row.rowType)) return rowViews[row.rowType](row, place);
  BugsnagHelper.notify(new Error(`rowType异常:${row.rowType}`));
  return null;
}

const styles = StyleSheet.create({
  caption: { ...textStyles.note, paddingHorizontal: space.l, paddingVertical: space.s },
  inset: { marginHorizontal: space.l },
  notice: {
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: radius.card,
    overflow: 'hidden',
    fontSize: px2sp(12),
    lineHeight: px2sp(18),
    color: colors.themeText,
    backgroundColor: colors.themePale,
  },
});
