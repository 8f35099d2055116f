import { OnceTouch, Picture, px2dp, px2sp, space } from 'orvik-app-basic-module';
import { type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { CardStyles } from '@/components/cards/CardStyles';
import type { Num } from '@/model/api';
import { textStyles } from '@/shell/base/theme';
import { isNotEmpty } from '@/utils/values';

export interface ShownInfoRow {
  title: string;
  /** A row without one is left out. */
  value?: Num | null;
  /** Colour of the value. */
  color?: string;
  /** Stands before the title. */
  icon?: ImageSourcePropType;
  /** Makes the value a link. */
  onPress?: () => void;
}

export interface InfoRowsProps {
  /** A row that is false is left out, too: `isShown && { … }`. */
  rows: readonly (ShownInfoRow | false | undefined)[];
  /** The values stand in a column beside the titles, or at the right edge. */
  align?: 'left' | 'right';
}

/** The facts of a record, one in a line. */
export const InfoRows = ({ rows, align = 'left' }: InfoRowsProps) => (
  <View role="list">
    {rows.map((row, position) =>
      // biome-ignore lint/suspicious/noArrayIndexKey: the platform's titles may repeat.
      row && isNotEmpty(row.value) ? <Row key={position} {...row} align={align} /> : null,
    )}
  </View>
);

function Row({ title, value, color, icon, onPress, align }: ShownInfoRow & Pick<InfoRowsProps, 'align'>) {
  const text = (
    <Text
      style={[styles.line, onPress ? textStyles.link : textStyles.body, { textAlign: align }, color ? { color } : null]}
    >
      {value}
    </Text>
  );
  return (
    <View role="listitem" style={[styles.row, onPress && styles.linkRow]}>
      <View style={[styles.head, align === 'left' && styles.column]}>
        {icon ? <Picture source={icon} style={styles.icon} resizeMode="contain" /> : null}
        <Text style={[styles.title, styles.line]}>{title}</Text>
      </View>
      {onPress ? (
        <OnceTouch style={[styles.value, CardStyles.touchArea]} onPress={onPress}>
          {text}
        </OnceTouch>
      ) : (
        <View style={styles.value}>{text}</View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', columnGap: space.m, paddingVertical: space.s },
  linkRow: { alignItems: 'center' },
  head: { flexDirection: 'row', alignItems: 'center', maxWidth: '50%' },
  column: { width: px2sp(80) },
  icon: { width: px2dp(14), height: px2dp(14), marginRight: space.xs },
  title: { ...textStyles.label, flexShrink: 1 },
  // Digits come from another font than Chinese, and would stand higher.
  line: { lineHeight: px2sp(19) },
  value: { flex: 1 },
});
