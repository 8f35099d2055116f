import { px2sp, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Num } from '@/model/api';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { isEmpty } from '@/utils/values';

/** Joins the parts. One that the platform has left out counts as empty. */
export const joined = (...parts: (Num | null | undefined)[]) => parts.map((part) => part ?? '').join('');

export const Card = ({ children }: { children: ReactNode }) => (
  <View role="article" style={styles.card}>
    {children}
  </View>
);

/** Facts side by side; one that needs more than half of the line gets its own. */
export const Line = ({ children }: { children: ReactNode }) => <View style={styles.line}>{children}</View>;

/** Nothing without a value. */
export const Fact = ({ label, value, isMarked }: { label: string; value?: Num | null; isMarked?: boolean }) =>
  isEmpty(value) ? null : (
    <Text style={styles.fact}>
      {label}
      <Text style={isMarked ? styles.marked : styles.value}>{value}</Text>
    </Text>
  );

const styles = StyleSheet.create({
  card: { ...whiteCard, rowGap: space.s },
  line: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.s },
  fact: { ...textStyles.note, minWidth: '50%', maxWidth: '100%', paddingRight: space.s, lineHeight: px2sp(18) },
  value: { color: colors.text },
  marked: { color: colors.themeText },
});
