/** The rows that several sheets have. */
import { DateFormat, formatDate } from 'orvik-app-basic-module/dates';
import type { FormRowConfig, RowKind } from '@/components/CommonRow/rows';
import { getWeightUnit } from '@/components/cards/data/texts';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type { ConsignmentDetail } from '@/model/api';

/** The checks of form rows do not run in a sheet. Those of the sheets are in `checks.ts`. */
export type SheetRow<Kind extends RowKind> = FormRowConfig<Kind> &
  Partial<Record<'isRequired' | 'submitReg' | 'regular', never>>;

type Texts = readonly [label: TextKey, placeholder: TextKey];

const worded = (name: string, [label, placeholder]: Texts) => ({ name, label: t(label), placeholder: t(placeholder) });

export const textRow = (name: string, texts: Texts, initValue: string): SheetRow<'input'> => ({
  ...worded(name, texts),
  rowType: 'input',
  initValue,
  maxLength: 50,
});

export const quantityRow = (
  name: string,
  texts: Texts,
  quantity: string,
  waybill: ConsignmentDetail,
): SheetRow<'input'> => ({
  ...textRow(name, texts, quantity),
  keyboardType: 'decimal-pad',
  unit: getWeightUnit(waybill),
});

/** A code may have letters, which a keyboard of digits lacks, but no blanks. */
export const signCodeRow = (texts: Texts, signCode: string): SheetRow<'input'> => ({
  ...textRow('signCode', texts, signCode),
  isNumber: true,
});

export const timeRow = (name: string, texts: Texts, time: string, timeType: 'mi' | 's'): SheetRow<'comTime'> => ({
  ...worded(name, texts),
  rowType: 'comTime',
  timeType,
  select: shownTime(time, timeType),
  labelWidth: 120,
});

/** A row's value as a form keeps it. The platform takes a picked time without leading zeros. */
export const textOf = (value: unknown) =>
  Array.isArray(value) ? `${value.slice(0, 3).join('-')} ${value.slice(3).join(':')}` : String(value ?? '');

const shownTime = (time: string, timeType: 'mi' | 's') =>
  formatDate(time, timeType === 'mi' ? DateFormat.minute : DateFormat.second);
