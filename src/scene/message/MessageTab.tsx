import { observer } from 'mobx-react-lite';
import { Picture, px2dp, space } from 'orvik-app-basic-module';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { TabBadge } from '@/components/TabBadge';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { MessageStore } from '@/stores/message/MessageStore';
import type { MessageCentre } from './MessageCentre';

interface MessageTabProps {
  centre: MessageCentre;
  isOnPicture?: boolean;
}

const tabs = [
  {
    kind: 'business',
    label: 'MessageScreen.row87' /* 业务消息 */,
    icon: Images.business_unselect,
    selectedIcon: Images.business_select,
  },
  {
    kind: 'announcement',
    label: 'MessageScreen.row92' /* 资讯公告 */,
    icon: Images.real_time_unselect,
    selectedIcon: Images.real_time_select,
  },
] as const;

/** The two tabs of the message centre. */
export const MessageTab = observer(({ centre, isOnPicture }: MessageTabProps) => (
  <View role="tablist" style={[styles.bar, !isOnPicture && styles.white]}>
    {tabs.map(({ kind, label, icon, selectedIcon }) => {
      const isSelected = kind === centre.kind;
      return (
        <Pressable
          key={kind}
          role="tab"
          aria-selected={isSelected}
          style={styles.tab}
          onPress={() => centre.switchTab(kind)}
        >
          <Picture source={isSelected ? selectedIcon : icon} style={styles.icon} aria-hidden />
          <Text style={[styles.label, !isSelected && (isOnPicture ? styles.onPicture : styles.unselected)]}>
            {t(label)}
          </Text>
          {kind === 'announcement' && (
            <View style={styles.badge}>
              <TabBadge scene={{ route: { key: kind, count: MessageStore.notices.length } }} />
            </View>
          )}
        </Pressable>
      );
    })}
  </View>
));

const styles = StyleSheet.create({
  // Keeps the tabs away from the button above them, which marks all messages as read at once.
  bar: { flexDirection: 'row', paddingTop: space.s },
  white: { backgroundColor: colors.white },
  tab: { flex: 1, alignItems: 'center', paddingTop: space.xs, paddingBottom: space.m, rowGap: space.s },
  icon: { width: px2dp(36), height: px2dp(36) },
  label: textStyles.body,
  unselected: { color: colors.faded },
  onPicture: { color: colors.textSoft },
  badge: { position: 'absolute', top: -1, left: '50%', marginLeft: space.s },
});
