import { t } from '@/i18n/I18nManager';
import type { AuditState } from '@/model/api';
import { colors } from '@/shell/base/theme';

const START_BLUE = '#1272c4';
const REFUSED_RED = '#d5302d';

const states = {
  none: { key: 'mine.authNone' /* 未认证 */, color: START_BLUE },
  auditing: { key: 'mine.auditing' /* 认证中 */, color: START_BLUE },
  audited: { key: 'mine.audited' /* 已认证 */, color: colors.placeholder },
  auditReject: { key: 'mine.auditReject' /* 认证拒绝 */, color: REFUSED_RED },
  auditRepulse: { key: 'mine.auditRepulse' /* 认证打回 */, color: REFUSED_RED },
} as const satisfies Record<AuditState, unknown>;

const lookOf = (state: AuditState) => states[state] ?? states.none;

export const getAuditState = (state: AuditState) => t(lookOf(state).key);

export const auditStateColor = (state: AuditState) => lookOf(state).color;
