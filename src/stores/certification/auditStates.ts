import { t } from '@/i18n/I18nManager';
import type { AuditState } from '@/model/api';
import { colors } from '@/shell/base/theme';

const states = {
  none: { key: 'mine.authNone' /* 未认证 */, color: colors.inProgress },
  auditing: { key: 'mine.auditing' /* 认证中 */, color: colors.inProgress },
  audited: { key: 'mine.audited' /* 已认证 */, color: colors.placeholder },
  auditReject: { key: 'mine.auditReject' /* 认证拒绝 */, color: colors.alert },
  auditRepulse: { key: 'mine.auditRepulse' /* 认证打回 */, color: colors.alert },
} as const satisfies Record<AuditState, unknown>;

const lookOf = (state: AuditState | undefined) => states[state ?? 'none'] ?? states.none;

export const getAuditState = (state: AuditState) => t(lookOf(state).key);

export const auditStateColor = (state: AuditState | undefined) => lookOf(state).color;

/** Refused, or sent back to be mended. Either way the record may say why. */
export const isTurnedDown = (state: AuditState | undefined) => state === 'auditReject' || state === 'auditRepulse';
