import { px2dp } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { textStyles } from '../../shell/base/theme';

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
  card: { marginTop: px2dp(10), padding: px2dp(12), borderRadius: px2dp(8), backgroundColor: '#fff' },
  head: { flexDirection: 'row', alignItems: 'center', marginBottom: px2dp(4) },
  title: { ...textStyles.title, flex: 1 },
});
