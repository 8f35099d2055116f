import type { EvaluateDirectionEnum } from '@/model/api';
import { BillReview } from '@/net/services';
import { viewOf } from './evaluationView';

export const hasEvaluation = (consignmentId: string, evaluateDirection: EvaluateDirectionEnum) =>
  BillReview.getEvaluateService().getIsHasEvaluateData({ consignmentId, evaluateDirection });

export const getEvaluation = (consignmentId: string, direction: EvaluateDirectionEnum) =>
  BillReview.getEvaluateService().getEvaluateDetail({ consignmentId, direction }).then(viewOf);

/** The evaluation by one side. Undefined if that side has not evaluated the waybill yet. */
export const findEvaluation = async (consignmentId: string, direction: EvaluateDirectionEnum) =>
  (await hasEvaluation(consignmentId, direction)) ? getEvaluation(consignmentId, direction) : undefined;
