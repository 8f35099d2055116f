import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { NOT_KNOWN } from '@/utils/values';
import type { FormState, KeyedRow } from './FormState';
import { RowFrame, type RowLook } from './RowFrame';
import { isFieldRow } from './rows';
import { drawRow } from './rowViews';

interface RowProps {
  /** A new one with each drawing of the form, so that a row that its owner has changed in place is drawn, too. */
  keyed: KeyedRow;
  form: FormState;
}

/** A row reads its own fields, so it is drawn again when one of them changes, and its neighbours are not. */
export const FormRow = observer(({ keyed, form, isRounded, ...look }: RowProps & RowLook & { isRounded?: boolean }) => {
  if (!form.isShown(keyed)) return null;
  const { key } = keyed;
  const row = { ...keyed.row };
  // It asks for what the driver cannot enter here.
  if (row.editable === false && row.placeholder) row.placeholder = NOT_KNOWN;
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

/** A row below the scrolled ones. */
export const BottomRow = observer(({ keyed: { key, row }, form }: RowProps) =>
  row.hideRow ? null : drawRow({ ...row }, { form, key }),
);
