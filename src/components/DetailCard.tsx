import { space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { textStyles, whiteCard } from '@/shell/base/theme';

interface DetailCardProps {
  title?: string;
  /** At the right end of the title's line. */
  corner?: ReactNode;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The white frame of a card on a detail page. */
export const DetailCard = ({ title, corner, style, children }: DetailCardProps) => (
  <View role="region" aria-label={title || undefined} style={[styles.card, style]}>
    {title || corner ? (
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {corner}
      </View>
    ) : null}
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: whiteCard,
  head: { flexDirection: 'row', alignItems: 'center', marginBottom: space.xs },
  title: { ...textStyles.title, flex: 1 },
});
