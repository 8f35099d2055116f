import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { FormState } from './FormState';
import { RowFrame, type RowLook } from './RowFrame';
import { type FormRowConfig, isFieldRow } from './rows';
import { drawRow } from './rowViews';

interface RowProps {
  row: FormRowConfig;
  rowKey: string;
  form: FormState;
}

/** A row reads its own fields, so it is drawn again when one of them changes, and its neighbours are not. */
export const FormRow = observer(
  ({ row: liveRow, rowKey: key, form, isRounded, ...look }: RowProps & RowLook & { isRounded?: boolean }) => {
    if (!form.isShown({ key, row: liveRow })) return null;
    const row = { ...liveRow };
    const error = form.errorOf({ key, row });
    const view = drawRow(row, { form, key, isInvalid: error !== undefined, isRounded });
    return (
      <View ref={(drawn) => void form.views.set(key, drawn)} style={isRounded && styles.rounded} collapsable={false}>
        {isFieldRow(row) ? (
          <RowFrame row={row} error={error} {...look}>
            {view}
          </RowFrame>
        ) : (
          view
        )}
      </View>
    );
  },
);

/** A row below the scrolled ones. */
export const BottomRow = observer(({ row, rowKey: key, form }: RowProps) =>
  row.hideRow ? null : drawRow({ ...row }, { form, key }),
);

const styles = StyleSheet.create({
  rounded: { borderRadius: 8, overflow: 'hidden' },
});
