import type { ActivityItem } from '@/model/api';
import { WHOLE_LIST } from '@/net/endpoint';
import { ShopApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';

export const allActivities = async () => (await ShopApi.getActivityService().getActivityList(WHOLE_LIST))?.items ?? [];

export const enabledActivities = async () => (await allActivities()).filter(({ isEnable }) => isEnable);

/** The platform's node "backout" stands for inviting friends. */
export function openActivity({ id, node }: ActivityItem) {
  if (node === 'backout') Actions.push('SharePromotionCode');
  else if (node === 'signIn') Actions.push('SignInToReceivePoints');
  else Actions.push('ActivityDetail', { activityId: id });
}
