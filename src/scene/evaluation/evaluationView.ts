import { t } from '@/i18n/I18nManager';
import type { EvaluateConfigOutPut, EvaluateDetailOutPut } from '@/model/api';

/** The platform itself is rated in points, everybody else in stars. */
export const POINTS_PER_STAR = 20;

export type EvaluationView = ReturnType<typeof viewOf>;

/** What every screen shows of an evaluation, and what the driver may still do about it. `detail` may be missing. */
export function viewOf(detail: Partial<EvaluateDetailOutPut> | null | undefined) {
  const { evaluateStatus, handleStatus, statement } = detail ?? {};
  const scores = detail?.listEvaluateConfigOutPut ?? [];
  const findings = (detail?.listEvaluateConsignmentDetail ?? []).map(({ title }) => title).filter(Boolean);
  const isComplaint = evaluateStatus === 'complaint';
  const isProcessed = handleStatus === 'processed';
  const none = t('task.com_102' /* 暂无 */);
  return {
    evaluateId: detail?.id ?? '',
    starList: scores.map((item) => ({ title: item.name, star: starsOf(item) })),
    opinion: detail?.otherOpinions || none,
    findings: findings.join(',') || none,
    total: detail?.sumEvaluateScore ?? 0,
    status: isProcessed ? (detail?.handleResult_Text ?? '') : t('task.com_69' /* 处理中 */),
    reason: detail?.examineReason || none,
    statement,
    isComplaint,
    awaitsStatement: isComplaint && handleStatus === 'pendingDisposal' && !statement,
    awaitsSatisfaction: isProcessed && !scores.some(({ evaluateDirection }) => evaluateDirection === 'toPlatform'),
  };
}

const starsOf = ({ evaluateDirection, score }: EvaluateConfigOutPut) =>
  evaluateDirection === 'toPlatform' ? (score ?? 0) / POINTS_PER_STAR : score;
