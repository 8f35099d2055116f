import { space } from 'orvik-app-basic-module';
import { PickerTime } from 'orvik-app-basic-module/wheel';
import { StyleSheet, View } from 'react-native';
import { labelWidthOf, RowFrame } from '@/components/CommonRow/RowFrame';
import { TextRow } from '@/components/CommonRow/TextRow';
import { type SheetRow, textOf } from './formRows';

interface SheetRowsProps {
  rows: readonly SheetRow<'input' | 'comTime'>[];
  onChange: (name: string, text: string) => void;
}

/**
 * The texts and times of a sheet. They look like a form's, but do without its engine: that brings every other kind of
 * row and the certificates' recognisers, and the sheets are fetched with each waybill that is under way.
 */
export const SheetRows = ({ rows, onChange }: SheetRowsProps) => (
  <View style={styles.rows}>
    {rows.map((row) => {
      const { name = '', hideRow } = row;
      if (hideRow) return null;
      return (
        <RowFrame key={name} row={row} labelWidth={labelWidthOf(rows)} hasLine>
          {row.rowType === 'input' ? (
            <TextRow {...row} onChange={(text) => onChange(name, text)} />
          ) : (
            <PickerTime {...row} endView={false} onChange={(time) => onChange(name, textOf(time))} />
          )}
        </RowFrame>
      );
    })}
  </View>
);

const styles = StyleSheet.create({ rows: { marginTop: space.s } });
