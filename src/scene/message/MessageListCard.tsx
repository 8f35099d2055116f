import { OnceTouch, Picture, px2dp, px2sp, radius, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { useExpandableText } from '@/components/cards/ExpandableText';
import { RedDot } from '@/components/RedDot';
import { t } from '@/i18n/I18nManager';
import { Images } from '@/shell/base/Images';
import { colors, gradient, textStyles } from '@/shell/base/theme';
import type { MessageRow } from './MessageCentre';

export function MessageListCard({ item, itemClick }: { item: MessageRow; itemClick: () => void }) {
  const isBusiness = item.kind === 'business';
  const { text, arrow } = useExpandableText({ children: item.content, isLabelled: true, style: styles.content });
  return (
    <View role="article" style={[styles.card, item.topUp && styles.pinned]}>
      <OnceTouch style={styles.inner} onPress={itemClick}>
        <View style={styles.head}>
          <View style={styles.subject}>
            <View>
              <Picture source={Images.icon_msg} style={styles.icon} aria-hidden />
              {isBusiness && !item.isRead && <RedDot style={styles.dot} />}
            </View>
            {item.topUp ? <Text style={styles.mark}>{t('labels.pinned' /* 置顶 */)}</Text> : null}
            <Text style={styles.title} numberOfLines={1}>
              {item.title}
            </Text>
          </View>
          <Text style={styles.time}>{isBusiness ? item.creationTime : item.pushTime}</Text>
        </View>
        {isBusiness ? (
          text
        ) : (
          <Text style={styles.content} numberOfLines={1}>
            {item.content?.replace(/\s/g, '')}
          </Text>
        )}
      </OnceTouch>
      {arrow}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: space.m, borderRadius: radius.card, overflow: 'hidden', backgroundColor: colors.white },
  pinned: gradient(`to right, ${colors.white}, ${colors.themeLight}`),
  inner: { padding: space.m, rowGap: space.s },
  // Beside a long title the time wraps to the next line.
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s, rowGap: space.xs },
  subject: { flexDirection: 'row', alignItems: 'center', columnGap: space.s, flexGrow: 1, maxWidth: '100%' },
  icon: { width: px2dp(20), height: px2dp(20) },
  dot: { position: 'absolute', top: -2, right: -2 },
  title: { ...textStyles.title, flexShrink: 1 },
  time: textStyles.note,
  content: { ...textStyles.label, lineHeight: px2sp(20) },
  mark: {
    ...textStyles.link,
    flexShrink: 0,
    paddingHorizontal: space.xs,
    borderRadius: radius.tag,
    overflow: 'hidden',
    backgroundColor: colors.themePale,
  },
});
