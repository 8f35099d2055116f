import { observer } from 'mobx-react-lite';
import { px2dp, px2sp } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { AppGlobal } from '../shell/base/AppGlobal';
import { BadgeCounter } from '../shell/base/BadgeCounter';
import { colors } from '../shell/base/theme';

interface InnerTab {
  title: string;
  badge?: keyof typeof BadgeCounter.counts;
}

/** How much waits behind a tab; nothing for none. */
export const TabBadge = observer(({ name }: { name: keyof typeof BadgeCounter.counts }) => {
  const count = BadgeCounter.counts[name];
  if (count <= 0) return null;
  return (
    <View style={styles.badge}>
      <Text style={styles.count}>{count > 9 ? '9+' : count}</Text>
    </View>
  );
});

/** The head of a tab page with the lists that it holds. */
export const InnerTabs = ({ tabs }: { tabs: readonly InnerTab[] }) => (
  <View style={styles.head}>
    {tabs.map(({ title, badge }) => (
      <View key={title} style={styles.tab}>
        <Text style={styles.title}>{title}</Text>
        {badge && <TabBadge name={badge} />}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    justifyContent: 'center',
    height: AppGlobal.StatusBarHeight + px2dp(44),
    paddingTop: AppGlobal.StatusBarHeight,
    backgroundColor: '#fff',
  },
  tab: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: px2dp(16) },
  title: { fontSize: px2sp(16), color: colors.text },
  badge: {
    minWidth: 18,
    height: 18,
    marginLeft: 4,
    paddingHorizontal: 4,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.alert,
  },
  count: { fontSize: 11, color: '#fff' },
});
