import { OnceTouch, Picture, px2dp, space } from 'orvik-app-basic-module';
import { type ImageSourcePropType, type ImageStyle, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { ActivityItem } from '@/model/api';
import { MallPicture } from '@/scene/mall/parts';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { openActivity } from './activities';

/** An activity's name is only in its picture, so a screen reader gets a general one. */
export const ActivityTile = ({ activity, style }: { activity: ActivityItem; style: ImageStyle }) => (
  <OnceTouch aria-label={t('ActivityDetail.row48' /* 活动详情 */)} onPress={() => openActivity(activity)}>
    {activity.picStr ? (
      <MallPicture file={activity.picStr} style={style} />
    ) : (
      <PlainTile icon={Images.shop.default_activity} text={t('labels.activities' /* 精彩活动 */)} style={style} />
    )}
  </OnceTouch>
);

interface PlainTileProps {
  icon: ImageSourcePropType;
  text: string;
  style: ImageStyle;
}

/** Stands among the activities' pictures. */
export const PlainTile = ({ icon, text, style }: PlainTileProps) => (
  <View style={[style, styles.tile]}>
    <Text style={styles.text}>{text}</Text>
    <Picture source={icon} style={styles.icon} />
  </View>
);

const styles = StyleSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.m,
    backgroundColor: colors.theme,
  },
  text: { ...textStyles.heading, flexShrink: 1, color: colors.onTheme },
  icon: { width: px2dp(48), height: px2dp(48) },
});
