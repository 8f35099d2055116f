import { observer } from 'mobx-react-lite';
import { radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { colors, textStyles } from '@/shell/base/theme';
import { BadgeCounter } from '@/stores/notices/BadgeCounter';

const countNames: Record<string, keyof typeof BadgeCounter.counts> = {
  EntrustPage: 'receiptPage',
  AcceptPage: 'taskPage',
  MyDriverList: 'driverListBadge',
  MyCarList: 'carListBadge',
};

/** How many items a tab has. Nothing is shown for 0, or for a tab without a count. */
export const TabBadge = observer(({ scene: { route } }: { scene: { route: { key: string; count?: number } } }) => {
  const name = countNames[route.key];
  const count = name ? BadgeCounter.counts[name] : (route.count ?? 0);
  const text = name && count > 9 ? '9+' : Math.min(count, 99);
  // As wide as it is high, also with enlarged texts.
  const minWidth = 16 * useWindowDimensions().fontScale;
  return count > 0 ? <Text style={[styles.badge, { minWidth }]}>{text}</Text> : null;
});

const styles = StyleSheet.create({
  badge: {
    ...textStyles.count,
    marginLeft: space.xs,
    paddingHorizontal: space.xs,
    paddingVertical: 1,
    borderRadius: radius.round,
    overflow: 'hidden',
    backgroundColor: colors.alert,
  },
});
