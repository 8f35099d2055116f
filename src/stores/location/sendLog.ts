import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { DriverAuthStore } from '@/stores/certification/certification';

/**
 * Writes a request that was refused for its position into the platform's log, for disputes. If it is not sent again, a
 * driver without a position is told how to allow it.
 */
export function sendLog(
  failure: unknown,
  businessKey: string | null | undefined,
  request: { longitude?: number },
  isFinal = true,
) {
  if (!Failure.is(failure, 'tooFar')) return;
  // The platform only says that the driver is not at the site. If he has refused his position for good, the phone does
  // not ask him again.
  if (isFinal && request.longitude === undefined)
    Toast.fail(t('labels.noPosition' /* 没有取得您的位置，系统可能认为您不在现场。请打开… */));
  if (!businessKey || !DriverAuthStore.isAuthed) return;
  const entry = { customLogType: 'businessIdentity', businessKey, jsonData: JSON.stringify(request) } as const;
  AuthApi.getCustomLogService()
    .insertCustomLog(entry)
    .catch(() => {});
}
