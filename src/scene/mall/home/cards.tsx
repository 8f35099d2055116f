import { observer } from 'mobx-react-lite';
import { OnceTouch, px2dp, radius, space, useScreenWidth } from 'orvik-app-basic-module';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Arrow } from '@/components/Arrow';
import { RedDot } from '@/components/RedDot';
import { UITemplateManager } from '@/components/UITemplateManager';
import { t } from '@/i18n/I18nManager';
import type { ActivityItem, LearnRecord } from '@/model/api';
import { ActivityTile, PlainTile } from '@/scene/mall/activities/ActivityTile';
import { PlayMark } from '@/scene/mall/learning/PlayMark';
import { MallPicture } from '@/scene/mall/parts';
import { Actions } from '@/shell/base/Actions';
import { Images } from '@/shell/base/Images';
import { balanced, textStyles, whiteCard } from '@/shell/base/theme';
import { DateHelper } from '@/shell/helpers/DateHelper';
import { MessageStore, type NewsListItem } from '@/stores/message/MessageStore';
import { NEWS_LINES } from './MallHome';

const SHOWN_ACTIVITIES = 3;

export const MessageCard = observer(() => {
  const { newsList } = MessageStore;
  return (
    <View style={styles.messages}>
      <Heading title={t('IntegralShop.MessageCard57' /* 最新消息 */)}>
        <More
          text={t('IntegralShop.MessageCard60' /* 更多消息 */)}
          onPress={() => UITemplateManager.getUITemplate().skipMessage()}
        >
          {newsList.some(({ isRead }) => !isRead) && <RedDot />}
        </More>
      </Heading>
      {newsList.slice(0, NEWS_LINES).map((news, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a pushed announcement has no id.
        <NewsLine key={position} {...news} />
      ))}
    </View>
  );
});

function NewsLine({ msgType, name, time }: NewsListItem) {
  const isMessage = msgType === 'msg';
  return (
    <View style={styles.news}>
      <Text style={styles.newsText} numberOfLines={2}>
        <Text style={textStyles.link}>
          {t(isMessage ? 'IntegralShop.MessageCard71-1' /* [消息]  */ : 'IntegralShop.MessageCard71-2' /* [公告]  */)}
        </Text>
        <Text style={styles.bold}>{name}</Text>
        {t(isMessage ? 'IntegralShop.MessageCard72-1' /* 有新货源 */ : 'IntegralShop.MessageCard72-2' /* 有新公告 */)}
      </Text>
      <Text style={textStyles.note}>{DateHelper.formatTimeDifference(time)}</Text>
    </View>
  );
}

/** An odd number of activities gets one more tile, so that no row is half empty. */
export function ActivityCard({ activities }: { activities: readonly ActivityItem[] }) {
  const tile = { ...styles.tile, width: (useScreenWidth() - 2 * space.l - space.s) / 2 };
  if (activities.length === 0) return null;
  return (
    <View style={styles.activities}>
      {activities.slice(0, SHOWN_ACTIVITIES).map((activity) => (
        <ActivityTile key={activity.id} activity={activity} style={tile} />
      ))}
      {activities.length === 1 && (
        <PlainTile icon={Images.shop.expectation_icon} text={t('labels.moreToCome' /* 敬请期待 */)} style={tile} />
      )}
      {activities.length >= SHOWN_ACTIVITIES && (
        <OnceTouch onPress={() => Actions.push('MoreActivity')}>
          <PlainTile icon={Images.shop.more_icon} text={t('scene.more_52' /* 更多活动 */)} style={tile} />
        </OnceTouch>
      )}
    </View>
  );
}

interface LearnCardProps {
  courses: readonly LearnRecord[];
  onPress(course: LearnRecord): void;
}

export function LearnCard({ courses, onPress }: LearnCardProps) {
  if (courses.length === 0) return null;
  return (
    <>
      <View style={styles.section}>
        <Heading title={t('IntegralShop.LearnCard54' /* 安全学习 */)} />
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.courses}>
        {courses.map((course) => (
          <OnceTouch
            key={course.id}
            style={styles.course}
            aria-label={course.courseName}
            onPress={() => onPress(course)}
          >
            <MallPicture file={course.coverUrl} style={styles.cover} />
            <PlayMark size={36} />
          </OnceTouch>
        ))}
      </ScrollView>
    </>
  );
}

export const ClassTitle = ({ onPress }: { onPress(): void }) => (
  <View style={styles.section}>
    <Heading title={t('IntegralShop.ClassTitle11' /* 积分商品 */)}>
      <More text={t('IntegralShop.ClassTitle13' /* 更多 */)} onPress={onPress} />
    </Heading>
  </View>
);

const Heading = ({ title, children }: { title: string; children?: ReactNode }) => (
  <View style={styles.heading}>
    <Text style={textStyles.title} role="heading">
      {title}
    </Text>
    {children}
  </View>
);

const More = ({ text, onPress, children }: { text: string; onPress(): void; children?: ReactNode }) => (
  <OnceTouch style={styles.more} onPress={onPress}>
    <Text style={textStyles.label}>{text}</Text>
    {children}
    <Arrow />
  </OnceTouch>
);

const styles = StyleSheet.create({
  section: { marginHorizontal: space.l },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
  more: { flexDirection: 'row', alignItems: 'center', columnGap: space.xs, minHeight: 44, paddingLeft: space.m },
  messages: { ...whiteCard, marginHorizontal: space.l, paddingVertical: 0 },
  news: { flexDirection: 'row', alignItems: 'center', columnGap: space.s, paddingBottom: space.s },
  newsText: { ...textStyles.body, ...balanced, flex: 1 },
  bold: { fontWeight: 'bold' },
  activities: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: space.s,
    marginTop: space.s,
    marginHorizontal: space.l,
  },
  tile: { height: px2dp(74), borderRadius: radius.card },
  courses: { columnGap: space.s, paddingHorizontal: space.l },
  course: { width: px2dp(220), height: px2dp(100), alignItems: 'center', justifyContent: 'center' },
  cover: { ...StyleSheet.absoluteFill, borderRadius: radius.card },
});
