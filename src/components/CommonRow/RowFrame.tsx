import { OnceTouch, Picture, px2dp, px2sp, RowTouch, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { type FormRowConfig, isFieldRow } from './rows';

const LABEL_GAP = 8;
const NARROW_LABEL = { width: 80, characters: 5 };
const WIDE_LABEL = 120;

const ROWS_WITH_ARROW = new Set(['picker', 'pickerAddr', 'comPicker']);

/** What the form as a whole decides about the look of a row. */
export interface RowLook {
  /** For a row that names no width of its own. */
  labelWidth: number;
  /** The line under a row that is not at fault. */
  hasLine: boolean;
}

interface RowFrameProps extends RowLook {
  row: FormRowConfig;
  error?: string;
  children: ReactNode;
}

/** What stands around the value of a field: its label, its unit and what is wrong with it. */
export function RowFrame({ row, error, labelWidth, hasLine, children }: RowFrameProps) {
  const { rowType, label, isStar, editable, unit, unitCall, endView } = row;
  const width = px2sp(row.labelWidth ?? labelWidth);
  const wide = px2sp(WIDE_LABEL);
  const { fontScale } = useWindowDimensions();
  // The label gets wider with the phone's text size, as long as the value has enough room.
  const maxWidth = Math.max(width, Math.min(width * fontScale, wide));
  // A label gets wider than `wide` only if its text needs it, so that the values of all rows stand in a line.
  const minWidth = Math.min(maxWidth, wide);
  const unitText = <Text style={styles.unit}>{unit}</Text>;
  // On a phone no text can be selected inside a touch area, so a locked value has none. That is why a row that becomes
  // locked or unlocked is created anew, and loses its focus and its own state.
  const Frame = editable === false ? View : RowTouch;
  return (
    <Frame style={styles.frame}>
      {Boolean(error) && (
        <Text role="alert" style={[styles.error, { marginLeft: minWidth + px2dp(LABEL_GAP) }]}>
          {error}
        </Text>
      )}
      <View style={[styles.content, hasLine && styles.line, error !== undefined && styles.faultLine]}>
        {isStar && <Text style={styles.star}>*</Text>}
        {Boolean(label) && <Text style={[styles.label, { minWidth, maxWidth }]}>{label}</Text>}
        <View style={styles.value}>{children}</View>
        {editable && ROWS_WITH_ARROW.has(rowType) && (
          <Picture source={Images.common.icon_right_arrow} style={styles.arrow} />
        )}
        {Boolean(unit) &&
          (unitCall ? (
            <OnceTouch style={styles.unitButton} onPress={unitCall}>
              {unitText}
            </OnceTouch>
          ) : (
            unitText
          ))}
        {endView}
      </View>
    </Frame>
  );
}

/** One width for a form's labels, so that its values stand in a line. */
export function labelWidthOf(rows: readonly FormRowConfig[]) {
  const isLong = ({ label = '' }: FormRowConfig) => label.replaceAll(' ', '').length > NARROW_LABEL.characters;
  return rows.filter(isFieldRow).some(isLong) ? WIDE_LABEL : NARROW_LABEL.width;
}

const styles = StyleSheet.create({
  frame: { paddingHorizontal: space.l, backgroundColor: colors.white },
  content: {
    minHeight: Math.max(45, px2dp(50)),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: 'transparent',
  },
  line: { borderColor: colors.line },
  faultLine: { borderColor: colors.alert },
  error: { paddingTop: space.s, fontSize: px2sp(12), color: colors.alert },
  // The star stands in the margin, so that rows with and without one have their labels and values in a line.
  star: { position: 'absolute', left: px2dp(-9), fontSize: px2sp(15), color: colors.alert },
  label: { ...textStyles.body, marginRight: px2dp(LABEL_GAP), paddingVertical: space.xs },
  value: { flex: 1, minWidth: 0, alignSelf: 'stretch', justifyContent: 'center' },
  arrow: { width: space.l, height: space.l, marginLeft: space.xs },
  unit: { ...textStyles.label, marginLeft: space.s },
  unitButton: { minWidth: 44, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
});
