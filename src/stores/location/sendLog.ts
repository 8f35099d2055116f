import { Failure } from 'orvik-app-basic-module';
import { AuthApi } from '@/net/services';
import { DriverAuthStore } from '@/stores/certification/certification';

/** Keeps a request that was refused for its position in the platform's log, where a dispute can look it up. */
export function sendLog(failure: unknown, businessKey: string | null | undefined, request: object) {
  if (!Failure.is(failure, 'tooFar') || !businessKey || !DriverAuthStore.isAuthed) return;
  const entry = { customLogType: 'businessIdentity', businessKey, jsonData: JSON.stringify(request) } as const;
  AuthApi.getCustomLogService()
    .insertCustomLog(entry)
    .catch(() => {});
}
