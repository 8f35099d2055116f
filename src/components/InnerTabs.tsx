import { px2dp, radius, space } from 'orvik-app-basic-module';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors, textStyles } from '@/shell/base/theme';
import { TabBadge } from './TabBadge';

export interface InnerTab<Key extends string = string> {
  key: Key;
  title: string;
  /** Only for a tab whose page counts by itself. `TabBadge` knows the counts of the others by their keys. */
  count?: number;
}

interface InnerTabsProps {
  routes: readonly InnerTab[];
  index: number;
  onIndexChange: (index: number) => void;
  /** True: the tabs have a white bar of their own, and share its width. */
  isSpread?: boolean;
}

/** The head of a `TabPage`. */
export const InnerTabs = ({ routes, index, onIndexChange, isSpread }: InnerTabsProps) => (
  <View role="tablist" style={[styles.head, isSpread && styles.bar]}>
    {routes.map((route, position) => (
      <Pressable
        key={route.key}
        role="tab"
        aria-selected={position === index}
        style={styles.tab}
        onPress={() => onIndexChange(position)}
      >
        <Text style={[styles.title, position === index && (isSpread ? styles.marked : styles.selected)]}>
          {route.title}
        </Text>
        <TabBadge scene={{ route }} />
        {position === index && <View style={[styles.indicator, { width: px2dp(isSpread ? 50 : 30) }]} />}
      </Pressable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  bar: { backgroundColor: colors.white },
  tab: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 44,
    minHeight: Math.max(44, px2dp(44)),
    paddingHorizontal: space.xs,
    paddingVertical: space.s,
  },
  title: textStyles.label,
  selected: { fontWeight: 'bold', color: colors.text },
  marked: { fontWeight: 'bold', color: colors.themeText },
  indicator: {
    position: 'absolute',
    bottom: 2,
    height: 3,
    borderRadius: radius.tag,
    backgroundColor: colors.theme,
  },
});
