import { type Failure, RowType } from 'orvik-app-basic-module';
import type { PickerTimeProps } from 'orvik-app-basic-module/wheel';
import type { ReactNode, Ref } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { ActionButtonProps } from '@/components/buttons/ActionButton';
import type { TitleBarProps } from '@/components/TitleBar';
import type { RequestRunner } from '@/shell/base/RequestRunner';
import type { FormRowError } from '@/stores/forms/FormErrorMapper';
import type { AgreementRowProps } from './fields/AgreementRow';
import type { ComPickerProps } from './fields/ComPicker';
import type { ImagePickerViewProps } from './fields/ImagePickerView';
import type { PickerPlateViewProps } from './fields/PickerPlateView';
import type { PickerRowViewProps } from './fields/PickerRowView';
import type { PlateKeyboardProps } from './fields/PlateKeyboard';
import type { RegionNames } from './fields/regionWheels';
import type { SeparatorLineProps } from './fields/SeparatorLine';
import type { CustomAttachmentRowsProps, UploadFileRowProps } from './fields/UploadFileRow';
import type { CodeFields } from './secretRows';
import type { TextFields } from './TextRow';
import type { VisibilityFields } from './visibility';

export interface CommonRowProps {
  ref?: Ref<FormRef>;
  array?: readonly FormRowConfig[];
  /** The type of `value` depends on the type of the row. `index` is the place of a picker's choice in its list. */
  valueChangedHandler?(name: string, value: unknown, index: number | string): void;
  /** The title bar; without it none is drawn. */
  navigation?: TitleBarProps;
  containerStyle?: StyleProp<ViewStyle>;
  /** "ScrollView" lets the rows scroll. */
  formContainerType?: string;
  formContainerStyle?: StyleProp<ViewStyle>;
  isShowRoundedCorners?: boolean;
  /** Replaces the form's own runner by that of a store or a page, which also sends other requests. */
  runner?: RequestRunner;
  /** These two are called for every text row, after the row's own callbacks. */
  onBlurText?: () => void;
  onFocusText?: () => void;
}

/** What the owner of a form can ask of it. */
export interface FormRef {
  /** True when all shown rows pass; otherwise the first that fails says why. */
  checkParam(): boolean;
  showServerState(errors?: readonly FormRowError[]): void;
  /** Shows the reason of a failed request at the rows. */
  dealCatch(failure: Failure): void;
}

export type FormRowConfig<Type extends RowKind = RowKind> = {
  [Kind in Type]: { rowType: Kind } & CommonFields & WidgetFields[Kind];
}[Type];

export type RowKind = keyof WidgetFields;

interface CommonFields extends VisibilityFields {
  /** The name under which a change is reported. */
  name?: string;
  /** The name of this field in the server's errors. */
  serverName?: string;
  /** The row begins a new card. */
  isGroup?: boolean;
  label?: string;
  labelWidth?: number;
  isStar?: boolean;
  /** Also the error message of a required row that is empty. */
  placeholder?: string;
  editable?: boolean;
  unit?: string;
  unitCall?: () => void;
  endView?: ReactNode;
  isRequired?: unknown;
  /** A function that tests the value, a regular expression as a text, or the result itself. */
  submitReg?: ((value: never) => unknown) | string | boolean | null;
  submitTip?: string;
  testID?: string;
}

type DateFields = Omit<PickerTimeProps, 'ref' | 'rowType' | 'onChange' | 'endView'>;

/** What each type of row carries for the widget that draws it. */
interface WidgetFields {
  input: TextFields;
  pwdInput: TextFields;
  inputCode: TextFields & CodeFields;
  picker: Omit<PickerRowViewProps, 'onChange'>;
  comPicker: ComPickerProps;
  pickerAddr: { select?: RegionNames };
  bankAddr: { select?: RegionNames };
  bankCity: { select?: RegionNames };
  date: DateFields;
  comTime: DateFields;
  none: unknown;
  container: unknown;
  plateType: Omit<PickerPlateViewProps, 'onChange'>;
  imgPicker: ImagePickerViewProps;
  uploadFileRow: UploadFileRowProps;
  customAttachment: CustomAttachmentRowsProps;
  changeUri: unknown;
  line: SeparatorLineProps;
  custom: { render: () => ReactNode };
  refuseText: { refuseText?: string };
  plainText: { plainText?: string; plainTextStyle?: StyleProp<TextStyle> };
  agreement: AgreementRowProps;
  buttonGroup: { buttonGroup: readonly FormButtonGroup[] };
  plateNumber: Omit<PlateKeyboardProps, 'callback'>;
  bottomView: { bottomView?: ReactNode };
}

export interface FormButtonGroup {
  buttons: readonly FormButtonConfig[];
}

/** Only a button with a gate, `isCanRequest`, checks the form. */
export interface FormButtonConfig extends Omit<ActionButtonProps, 'dealCatch' | 'runner'> {
  /** Whether the pictures are complete; it tells the driver itself when they are not. */
  checkImage?: () => unknown;
  /** Called with the reason when a request has failed. */
  dealCatch?: (failure: Failure, rows: readonly FormRowConfig[]) => void;
  /** True: the form itself shows the server's errors at its rows. */
  defaultCatch?: boolean;
}

const FIELD_ROWS = new Set<string>(Object.values(RowType));
const FOOT_ROWS = new Set<RowKind>(['buttonGroup', 'plateNumber', 'bottomView']);

/** A field has a label, a value and a line for its error. */
export const isFieldRow = ({ rowType }: FormRowConfig) => FIELD_ROWS.has(rowType);

/** Rows of these types stand below the others, and do not scroll. */
export const isFootRow = ({ rowType }: FormRowConfig) => FOOT_ROWS.has(rowType);
