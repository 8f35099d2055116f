import { observer } from 'mobx-react-lite';
import { px2dp } from 'orvik-app-basic-module';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, Text, View } from 'react-native';
import { TabBadge } from '../../components/TabBadge';
import { t } from '../../i18n/I18nManager';
import { colors, textStyles } from '../../shell/base/theme';
import { MessageStore } from '../../stores/message/MessageStore';
import type { MessageCentre, MessageKind } from './MessageCentre';

export type TabIcons = Record<MessageKind, Record<'selected' | 'unselected', ImageSourcePropType>>;

interface MessageTabProps {
  centre: MessageCentre;
  icons: TabIcons;
  ground?: string;
}

const tabs = [
  { kind: 'business', label: 'MessageScreen.row87' },
  { kind: 'announcement', label: 'MessageScreen.row92' },
] as const;

/** The two tabs of the message centre. */
export const MessageTab = observer(({ centre, icons, ground }: MessageTabProps) => (
  <View role="tablist" style={[styles.bar, { backgroundColor: ground }]}>
    {tabs.map(({ kind, label }) => {
      const isSelected = kind === centre.kind;
      return (
        <Pressable
          key={kind}
          role="tab"
          aria-selected={isSelected}
          style={styles.tab}
          onPress={() => centre.switchTab(kind)}
        >
          <Image source={icons[kind][isSelected ? 'selected' : 'unselected']} style={styles.icon} aria-hidden />
          <Text style={[styles.label, !isSelected && styles.unselected]}>{t(label)}</Text>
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
  bar: { flexDirection: 'row' },
  tab: { flex: 1, alignItems: 'center', paddingVertical: px2dp(12), rowGap: px2dp(6) },
  icon: { width: px2dp(36), height: px2dp(36) },
  label: textStyles.body,
  unselected: { color: colors.faded },
  badge: { position: 'absolute', top: px2dp(7), left: '50%', marginLeft: px2dp(8) },
});
