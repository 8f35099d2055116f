import type { EvaluateConfigOutPut } from '@/model/api';
import { viewOf } from './evaluationView';

const score = (score: number, evaluateDirection: EvaluateConfigOutPut['evaluateDirection']) => ({
  name: '态度',
  summary: '',
  score,
  evaluateDirection,
});
const complaint = { evaluateStatus: 'complaint', handleResult_Text: '投诉成立' } as const;
const handled = { ...complaint, handleStatus: 'processed' } as const;
const pending = { ...complaint, handleStatus: 'pendingDisposal' } as const;

test.each<[string, Parameters<typeof viewOf>[0], object]>([
  [
    'a record of nulls',
    JSON.parse(
      '{"id":null,"sumEvaluateScore":null,"listEvaluateConfigOutPut":null,"listEvaluateConsignmentDetail":null}',
    ),
    { evaluateId: '', starList: [], opinion: '暂无', findings: '暂无', total: 0, awaitsSatisfaction: false },
  ],
  ['findings', { listEvaluateConsignmentDetail: [{ title: 'A' }, { title: '' }, { title: 'B' }] }, { findings: 'A,B' }],
  ['a complaint that waits', pending, { status: '处理中', awaitsStatement: true, awaitsSatisfaction: false }],
  ['one that was answered', { ...pending, statement: '堵车' }, { awaitsStatement: false }],
  ['a plain evaluation', { ...pending, evaluateStatus: 'evaluate' }, { isComplaint: false, awaitsStatement: false }],
  ['a handled complaint', handled, { status: '投诉成立', awaitsStatement: false, awaitsSatisfaction: true }],
  [
    'one whose handling was rated',
    { ...handled, listEvaluateConfigOutPut: [score(2, 'driverToShipper'), score(60, 'toPlatform')] },
    { starList: [{ star: 2 }, { star: 3 }], awaitsSatisfaction: false },
  ],
])('%s', (_name, detail, shown) => {
  expect(viewOf(detail)).toMatchObject(shown);
});
