import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { DriverAuthStore } from '@/stores/certification/certification';

/**
 * Keeps a request that was refused for its position in the platform's log, where a dispute can look it up. Unless it is
 * sent once more, a driver without a position is told how to allow it.
 */
export function sendLog(
  failure: unknown,
  businessKey: string | null | undefined,
  request: { longitude?: number },
  isFinal = true,
) {
  if (!Failure.is(failure, 'tooFar')) return;
  // The refusal only says that he is not where he stands. Whoever has refused his position for good is not asked again.
  if (isFinal && request.longitude === undefined)
    Toast.fail(t('labels.noPosition' /* 没有取得您的位置，系统可能认为您不在现场。请打开… */));
  if (!businessKey || !DriverAuthStore.isAuthed) return;
  const entry = { customLogType: 'businessIdentity', businessKey, jsonData: JSON.stringify(request) } as const;
  AuthApi.getCustomLogService()
    .insertCustomLog(entry)
    .catch(() => {});
}
