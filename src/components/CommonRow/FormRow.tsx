import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Lockable, type LockableProps } from '@/components/Lockable';
import { BottomBar } from '@/components/Page';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { isEmpty, NOT_KNOWN } from '@/utils/values';
import { checkedValue } from './checks';
import type { FormState, KeyedRow } from './FormState';
import { RowFrame, type RowLook } from './RowFrame';
import { isFieldRow } from './rows';
import { drawRow } from './rowViews';

interface RowProps {
  /** A new object for each drawing of the form, so that a row is also redrawn if its owner has changed it in place. */
  keyed: KeyedRow;
  form: FormState;
}

interface FormRowsProps extends Omit<LockableProps, 'isLocked'> {
  form: FormState;
}

/** Holds the rows. None of them can be changed while the form is being submitted. */
export const FormRows = observer(({ form, ...view }: FormRowsProps) => <Lockable {...view} isLocked={form.isLocked} />);

/** A row reads its own fields, so it is drawn again when one of them changes, and its neighbours are not. */
export const FormRow = observer(({ keyed, form, isRounded, ...look }: RowProps & RowLook & { isRounded?: boolean }) => {
  if (!form.isShown(keyed)) return null;
  const { key } = keyed;
  const row = { ...keyed.row };
  // The placeholder of a locked row would ask for what the driver cannot enter.
  if (row.editable === false && row.placeholder) {
    row.placeholder = NOT_KNOWN;
    if (isEmpty(checkedValue(row))) row.unit = undefined;
  }
  const error = form.errorOf({ key, row });
  const view = drawRow(row, { form, key, isInvalid: error !== undefined, isRounded });
  return (
    <View ref={(drawn) => void form.views.set(key, drawn)} collapsable={false}>
      {isFieldRow(row) ? (
        <RowFrame row={row} error={error} {...look}>
          {view}
        </RowFrame>
      ) : (
        view
      )}
    </View>
  );
});

/** What stays below the rows: what must be ticked, and the buttons. */
export const FormFoot = observer(({ rows, form }: { rows: readonly KeyedRow[]; form: FormState }) => {
  const bar = barOf(rows);
  const draw = (keyed: KeyedRow) => <FootRow key={keyed.key} keyed={keyed} form={form} />;
  return (
    <>
      {bar.length > 0 && <BottomBar>{bar.map(draw)}</BottomBar>}
      {rows.filter((keyed) => isShown(keyed) && isKeyboard(keyed)).map(draw)}
    </>
  );
});

/** Room for the system's bar below the last row of a form that has no foot. */
export const FormEnd = observer(({ rows }: { rows: readonly KeyedRow[] }) =>
  barOf(rows).length > 0 ? null : <View style={styles.edge} />,
);

const barOf = (rows: readonly KeyedRow[]) => rows.filter((keyed) => isShown(keyed) && !isKeyboard(keyed));

const isShown = ({ row }: KeyedRow) => !row.hideRow;

const isKeyboard = ({ row }: KeyedRow) => row.rowType === 'plateNumber';

const FootRow = observer(({ keyed: { key, row }, form }: RowProps) => drawRow({ ...row }, { form, key }));

const styles = StyleSheet.create({ edge: { height: AppGlobal.SafetyHeight } });
