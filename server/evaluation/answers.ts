import type { ConsignmentDetail, ConsignmentEvaluateItem } from '@/model/api';
import { EvaluateServiceServiceProxy } from '@/net/proxies/waybills';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import { Fault, found, invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { ownWaybill } from '../waybill/access';
import { criteria, type Evaluation, evaluation, type Side } from './records';
import { evaluationOf, signedWaybills } from './reviews';

const sides: Side[] = ['driverToShipper', 'shipper'];
const ownSay = { consignmentId: given, evaluateDirection: 'driverToShipper', otherOpinions: given } as const;

export const evaluationAnswers = answer(EvaluateServiceServiceProxy)({
  evaluateConfigOuput: {
    needs: { direction: sides },
    reply: ({ query }) => criteria[query.direction as Side].map((evaluateConfig) => ({ evaluateConfig })),
  },
  getIsHasEvaluateData: {
    needs: { ConsignmentId: given, EvaluateDirection: sides },
    reply: ({ state, driver, query }) =>
      Boolean(evaluationOf(state, ownWaybill(state, driver, query.ConsignmentId), query.EvaluateDirection)),
  },
  getEvaluateDetail: {
    needs: { ConsignmentId: given, Direction: sides },
    reply: ({ state, driver, query }) =>
      found(evaluationOf(state, ownWaybill(state, driver, query.ConsignmentId), query.Direction)),
  },
  addEvaluateInfo: {
    needs: { ...ownSay, evaluateStatus: ['evaluate', 'complaint'], scores: given },
    reply: ({ state, driver, body: { consignmentId, evaluateStatus, otherOpinions, scores } }) => {
      const stars = criteria.driverToShipper.map(({ id }) => {
        const score = scores.find(({ evaluateConfigId }) => evaluateConfigId === id)?.score ?? 0;
        if (![1, 2, 3, 4, 5].includes(score)) throw new Fault(400, `Criterion ${id} has the score ${score}`);
        return score;
      });
      file(state, driver, evaluation(consignmentId, 'driverToShipper', stars, { evaluateStatus, otherOpinions }));
    },
  },
  addDriverComplaint: {
    needs: ownSay,
    reply: ({ state, driver, body: { consignmentId, otherOpinions } }) => {
      const complaint = { evaluateStatus: 'complaint', otherOpinions } as const;
      file(state, driver, evaluation(consignmentId, 'driverToShipper', [], complaint));
      return true;
    },
  },
  updateEvaluateInfo: {
    needs: { evaluateId: given, cotent: given },
    reply: ({ state, driver, body }) => {
      const complaint = ownEvaluation(state, driver, body.evaluateId, 'shipper');
      if (complaint.statement) throw refused('该投诉已申述，不能重复申述');
      if (complaint.handleStatus !== 'pendingDisposal') throw refused('该投诉已处理，不能申述');
      complaint.statement = withinLimit('cotent', body.cotent);
    },
  },
  updateEvaluateSatisfaction: {
    needs: { evaluateId: given, satisfaction: [20, 40, 60, 80, 100] },
    reply: ({ state, driver, body }) => {
      const { handleStatus, listEvaluateConfigOutPut } = ownEvaluation(
        state,
        driver,
        body.evaluateId,
        'driverToShipper',
      );
      if (handleStatus !== 'processed') throw refused('该投诉尚未处理');
      if (listEvaluateConfigOutPut.some(({ evaluateDirection }) => evaluateDirection === 'toPlatform')) {
        throw refused('已评价过处理结果');
      }
      const rating = { name: '处理满意度', summary: '', score: body.satisfaction };
      listEvaluateConfigOutPut.push({ ...rating, evaluateDirection: 'toPlatform' });
    },
  },
  getConsignmentEvaluateList: {
    needs: { 'Condition.EvaluateDirectionType': 'driverToShipper', ...paging },
    reply: ({ state, driver, query }) => {
      const waybills = searched(state, driver, query['Condition.SearchKey']);
      const rows = waybills.map((waybill) => rowOf(waybill, evaluationOf(state, waybill, 'driverToShipper')));
      return page(rows, query);
    },
  },
  getConsignmentEvaluateListFromShipper: {
    needs: { 'Condition.EvaluateDirectionType': 'shipper', ...paging },
    reply: ({ state, driver, query }) => {
      const rows = searched(state, driver, query['Condition.SearchKey']).flatMap((waybill) => {
        const said = evaluationOf(state, waybill, 'shipper');
        return said?.evaluateStatus === 'complaint' ? [rowOf(waybill, said)] : [];
      });
      return page(rows, query);
    },
  },
});

function file(state: PlatformState, driver: Driver, said: Evaluation) {
  const waybill = ownWaybill(state, driver, said.consignmentId);
  if (waybill.status !== 'acceptance') throw refused('运单尚未签收，不能评价');
  if (evaluationOf(state, waybill, said.direction)) throw refused('该运单已评价，不能重复评价');
  withinLimit('otherOpinions', said.otherOpinions);
  state.evaluations.push(said);
  waybill.evaluationStatus = said.evaluateStatus === 'complaint' ? 'complainted' : 'evaluationed';
}

function withinLimit(field: string, text: string) {
  if (text.length > 150) throw invalid(field, '内容不能超过150个字');
  return text;
}

function ownEvaluation(state: PlatformState, driver: Driver, evaluateId: unknown, side: Side) {
  const said = found(state.evaluations.find(({ id, direction }) => id === evaluateId && direction === side));
  ownWaybill(state, driver, said.consignmentId);
  return said;
}

const searched = (state: PlatformState, driver: Driver, key: string) =>
  signedWaybills(state, driver).filter(({ billCode, goodsName, shipperName }) =>
    holds(key, billCode, goodsName, shipperName),
  );

const rowOf = (waybill: ConsignmentDetail, said: Evaluation | undefined): ConsignmentEvaluateItem => ({
  ...waybill,
  consignmentId: waybill.id,
  settlePrice: waybill.price,
  settlePriceType_Text: '元/吨',
  evaluateinfoId: said?.id,
  statement: said?.statement,
  handleStatus: said?.handleStatus ?? 'none',
});
