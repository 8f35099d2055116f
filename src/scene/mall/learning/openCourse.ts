import { ApiTokenService, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { LearnRecord } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { findAndOpen } from '@/shell/base/runners';
import type { SceneParameters } from '@/shell/base/scenes';

/** Opens the video of a course. Only videos that lie on the platform itself can be played. */
export const openCourse = (
  { id, courseName, videoUrl, duration }: LearnRecord,
  listeners: Pick<SceneParameters['VideoDetail'], 'onLeave' | 'callBack'>,
) =>
  findAndOpen(
    'course',
    () =>
      AuthApi.getFileServiceProxyService().getFileInfo({
        id: videoUrl,
        mode: 'view',
        picViewType: 'view',
        token: ApiTokenService.getToken(),
        isStatic: false,
      }),
    (file) => {
      if (file?.fileChannel !== 'local') return Toast.fail(t('labels.videoElsewhere' /* 该视频暂不支持播放 */));
      Actions.push('VideoDetail', { id, title: courseName, videoUrl, duration: duration ?? 0, ...listeners });
    },
  );
