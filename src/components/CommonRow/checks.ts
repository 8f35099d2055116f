import { Toast } from 'orvik-app-basic-module';
import { isNotSet } from 'orvik-app-basic-module/dates';
import { t } from '@/i18n/I18nManager';
import { RegularUtil } from '@/shell/settings/RegularUtil';
import { faultOfNumber } from './inputOptions';
import { type FormRowConfig, isFieldRow } from './rows';

export interface CheckResult {
  isPassed: boolean;
  /** What the row says when it has failed. */
  tips?: string;
}

/** What the check of a row looks at. */
export function checkedValue(row: FormRowConfig): unknown {
  switch (row.rowType) {
    case 'input':
    case 'inputCode':
    case 'pwdInput':
      return row.initValue;
    case 'picker':
    case 'comPicker':
      return row.select;
    case 'date':
    case 'comTime':
      // For a date that was never entered the platform sends one in the year 1.
      return isNotSet(row.select) ? '' : row.select;
    case 'pickerAddr':
    case 'bankAddr':
    case 'bankCity':
      return regionOf(row);
    default:
      return '';
  }
}

/** Of a bank's region the first name that is not empty is checked. */
function regionOf({ rowType, select }: FormRowConfig<'pickerAddr' | 'bankAddr' | 'bankCity'>) {
  if (!select || typeof select === 'string') return select;
  return rowType === 'pickerAddr' ? select.join('') : select.find(Boolean);
}

export function checkStatus(row: FormRowConfig): CheckResult {
  const { isRequired, submitReg, submitTip, placeholder } = row;
  if (row.rowType === 'imgPicker') return { isPassed: !isRequired || checkAttachments(row) };
  if (!isFieldRow(row)) return { isPassed: true };
  const value = checkedValue(row);
  // A rule judges what was entered; an optional row may stay empty.
  if (!value) return { isPassed: !isRequired, tips: placeholder };
  // The driver could not correct a locked row.
  if (row.editable === false) return { isPassed: true };
  const fault = row.rowType === 'input' && faultOfNumber(row, String(value));
  if (fault) return { isPassed: false, tips: fault };
  const isRegular = row.rowType !== 'input' || (row.regular?.(String(value)) ?? true);
  return { isPassed: isRegular && fitsRule(value, submitReg), tips: submitTip || placeholder };
}

/** Tells the driver the first custom attachment that lacks its file. The photos are checked by their store. */
function checkAttachments(row: FormRowConfig<'imgPicker'>) {
  if (!('attachmentData' in row)) return true;
  const hasFile = (name: string) => row.attachmentData?.some((entry) => entry.name === name && entry.values);
  const missing = row.attachmentConfig?.find(({ name, isRequired }) => isRequired && !hasFile(name));
  if (missing)
    Toast.fail(
      t('appDriverHint:toast.pleaseUploadCustomImage' /* 请上传{{friendlyName}} */, {
        friendlyName: missing.friendlyName,
      }),
    );
  return !missing;
}

function fitsRule(value: unknown, rule: FormRowConfig['submitReg']) {
  if (typeof rule === 'function') return Boolean(rule(value as never));
  if (typeof rule === 'string') return RegularUtil.verifyDataReg(value, rule);
  return rule ?? true;
}
