import type { EvaluateDetailOutPut, EvaluateDirectionEnum } from '@/model/api';

export type Side = Exclude<EvaluateDirectionEnum, 'toPlatform'>;

/** What one side of a waybill has said of the other: an evaluation or a complaint. */
export interface Evaluation extends EvaluateDetailOutPut {
  id: string;
  consignmentId: string;
  direction: Side;
}

export const criteria: Record<Side, { id: number; name: string }[]> = {
  driverToShipper: [
    { id: 11, name: '装卸效率' },
    { id: 12, name: '服务态度' },
    { id: 13, name: '结算及时' },
  ],
  shipper: [
    { id: 21, name: '准时到达' },
    { id: 22, name: '货物完好' },
    { id: 23, name: '服务态度' },
  ],
};

/** The stars are those of the side's criteria, in their order. A complaint waits to be handled. */
export function evaluation(
  consignmentId: string,
  direction: Side,
  stars: number[],
  own: Partial<Evaluation> = {},
): Evaluation {
  return {
    id: `evaluation-${direction}-${consignmentId}`,
    consignmentId,
    direction,
    evaluateStatus: 'evaluate',
    handleStatus: own.evaluateStatus === 'complaint' ? 'pendingDisposal' : 'noHandle',
    examineReason: '',
    otherOpinions: '',
    sumEvaluateScore: stars.reduce((sum, count) => sum + count, 0),
    listEvaluateConfigOutPut: stars.map((score, position) => ({
      name: criteria[direction][position]?.name ?? '',
      summary: '',
      score,
      evaluateDirection: direction,
    })),
    listEvaluateConsignmentDetail: [],
    ...own,
  };
}

export const praise = (consignmentId: string) =>
  evaluation(consignmentId, 'shipper', [5, 5, 4], {
    otherOpinions: '师傅准时到厂，篷布盖得严实。',
    listEvaluateConsignmentDetail: [{ title: '按时送达' }, { title: '回单齐全' }],
  });

export const shippersComplaint = (consignmentId: string, own: Partial<Evaluation> = {}) =>
  evaluation(consignmentId, 'shipper', [1, 2, 2], {
    evaluateStatus: 'complaint',
    otherOpinions: '比约定时间晚到五个小时，电话一直打不通。',
    listEvaluateConsignmentDetail: [{ title: '超时送达' }],
    ...own,
  });

export const seedEvaluations = () => [praise('waybill-2'), shippersComplaint('waybill-3')];
