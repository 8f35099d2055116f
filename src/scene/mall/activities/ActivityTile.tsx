import { OnceTouch } from 'orvik-app-basic-module';
import type { ImageStyle } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { ActivityItem } from '@/model/api';
import { MallPicture } from '@/scene/mall/parts';
import { Images } from '@/shell/base/Images';
import { openActivity } from './activities';

/** An activity's name is only in its picture. */
export const ActivityTile = ({ activity, style }: { activity: ActivityItem; style: ImageStyle }) => (
  <OnceTouch aria-label={t('ActivityDetail.row48' /* 活动详情 */)} onPress={() => openActivity(activity)}>
    <MallPicture file={activity.picStr} fallback={Images.shop.default_activity} style={style} />
  </OnceTouch>
);
