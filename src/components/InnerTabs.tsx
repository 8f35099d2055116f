import { px2dp, px2sp } from 'orvik-app-basic-module';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { AppGlobal } from '../shell/base/AppGlobal';
import { colors } from '../shell/base/theme';
import { TabBadge } from './TabBadge';

export interface InnerTabsProps {
  routes: readonly { key: string; title: string }[];
  /** For a page that chooses the tab itself. */
  index?: number;
  onIndexChange?: (index: number) => void;
}

/** The head of a tab page with the lists that it holds. */
export function InnerTabs({ routes, index: chosen, onIndexChange }: InnerTabsProps) {
  const [pressed, setPressed] = useState(0);
  const index = chosen ?? pressed;
  function select(position: number) {
    setPressed(position);
    onIndexChange?.(position);
  }
  return (
    <View role="tablist" style={styles.head}>
      {routes.map((route, position) => (
        <Pressable
          key={route.key}
          role="tab"
          aria-selected={position === index}
          style={styles.tab}
          onPress={() => select(position)}
        >
          <Text style={[styles.title, position === index && styles.selected]}>{route.title}</Text>
          <TabBadge scene={{ route }} />
          {position === index && <View style={styles.indicator} />}
        </Pressable>
      ))}
    </View>
  );
}

const INDICATOR_WIDTH = px2dp(30);

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: px2dp(28),
    paddingTop: AppGlobal.StatusBarHeight,
    backgroundColor: '#fff',
  },
  tab: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 44,
    paddingVertical: 6,
    minHeight: Math.max(44, px2dp(44)),
  },
  title: { fontSize: px2sp(15), color: colors.textSoft },
  selected: { fontWeight: 'bold', color: colors.text },
  indicator: {
    position: 'absolute',
    bottom: 2,
    left: '50%',
    width: INDICATOR_WIDTH,
    height: 3,
    marginLeft: -INDICATOR_WIDTH / 2,
    borderRadius: 2,
    backgroundColor: colors.theme,
  },
});
