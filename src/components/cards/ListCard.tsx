import { px2dp } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** About the height of a waybill's block. A list that guesses less draws cards that nobody sees before its first. */
export const LIST_CARD_HEIGHT = px2dp(250);

/** A card and its buttons as one white block. They stand outside the card: a tap beside one opens nothing. */
export const ListCard = ({ card, children }: { card: ReactNode; children: ReactNode }) => (
  <View role="listitem" style={styles.block}>
    <View style={styles.card}>{card}</View>
    <View style={styles.foot}>{children}</View>
  </View>
);

const GAP = px2dp(10);

const styles = StyleSheet.create({
  block: { marginTop: GAP, borderRadius: px2dp(8), backgroundColor: '#fff' },
  // The card brings a gap of its own.
  card: { marginTop: -GAP },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    columnGap: px2dp(10),
    paddingHorizontal: px2dp(12),
    paddingBottom: px2dp(4),
  },
});
