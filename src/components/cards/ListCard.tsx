import { px2dp, radius, space } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/shell/base/theme';

/**
 * The height of a tall card with its buttons. With a smaller estimate a list would first draw cards that nobody sees.
 */
export const LIST_CARD_HEIGHT = px2dp(310);

/**
 * A card and its buttons as one white block. The buttons stand apart, so that a thumb that slips off one hits no other.
 */
export const ListCard = ({ card, children }: { card: ReactNode; children: ReactNode }) => (
  <View role="listitem" style={styles.block}>
    <View style={styles.card}>{card}</View>
    <View style={styles.foot}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  block: { marginTop: space.s, borderRadius: radius.card, backgroundColor: colors.white },
  // The card has a margin of its own.
  card: { marginTop: -space.s },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    columnGap: space.m,
    paddingTop: space.s,
    paddingHorizontal: space.m,
    paddingBottom: space.s,
  },
});
