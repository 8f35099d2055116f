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
 * The text and time rows of a sheet. They look like a form's, but do not use the form engine. It would bring every
 * other kind of row and the recognition of certificates, and the sheets are loaded with each running waybill.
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
