import type { ConsignmentDetail } from '@/model/api';
import { SettleAccountServiceProxy, TransportFeeRelationServiceServiceProxy } from '@/net/proxies/billing';
import { EnterpriseServiceProxy } from '@/net/proxies/drivers';
import { AgreementInfoServiceServiceProxy, ConsignmentServiceProxy } from '@/net/proxies/waybills';
import { answer } from '../answer';
import { page, paging } from '../lists';
import { given } from '../needs';
import { found } from '../refusal';
import type { PlatformState } from '../state';
import { readableWaybill } from './access';
import { progressOf } from './progress';

export const MAP_KEY = 'standIn0map0key0for0the0web0page';

/** What the page of one waybill reads. */
export const detailAnswers = [
  answer(ConsignmentServiceProxy)({
    getDetail: {
      needs: { id: given },
      reply: ({ state, driver, query }) => readableWaybill(state, driver, query.id) ?? null,
    },
    getConsignmentProgress: {
      needs: { id: given },
      reply: ({ state, driver, query }) => ({
        items: progressOf(state, found(readableWaybill(state, driver, query.id))),
      }),
    },
    getTrackMapConfigInfo: () => ({ webKey: MAP_KEY }),
  }),
  answer(SettleAccountServiceProxy)({
    getDriverAppFee: {
      needs: { consignmentId: given },
      reply: ({ state, driver, query }) => freightOf(state, readableWaybill(state, driver, query.consignmentId)),
    },
    getDriverAppFeeList: {
      needs: { 'Condition.ConsignmnetId': given, ...paging },
      reply: ({ state, driver, query }) =>
        page(paymentsOf(state, readableWaybill(state, driver, query['Condition.ConsignmnetId'])), query),
    },
  }),
  answer(TransportFeeRelationServiceServiceProxy)({
    getTransportFeeRelationList: {
      needs: { PId: given, SumFlag: false, From: 'consignment', Target: 'carrierToDriver' },
      reply: ({ state, driver, query }) =>
        state.transitFees.get(readableWaybill(state, driver, query.PId)?.id ?? '') ?? [],
    },
  }),
  answer(AgreementInfoServiceServiceProxy)({
    fileShowBySysCode: {
      needs: { SysCode: given },
      reply: ({ origin, query }) => ({
        urls: [`${origin}/Html/contract?${new URLSearchParams({ code: query.SysCode })}`],
      }),
    },
  }),
  answer(EnterpriseServiceProxy)({
    getScoreByEnterpriseId: { needs: { id: given }, reply: ({ query }) => 98 - 3 * (Number(query.id.at(-1)) || 0) },
  }),
];

const paymentsOf = (state: PlatformState, waybill: ConsignmentDetail | undefined) =>
  state.bills.flatMap(({ waybills, settleAccountNo, payWayName = '', payDate }) =>
    waybills
      .filter(
        ({ consignmentCode, alreadyPayMoney }) => consignmentCode === waybill?.billCode && Number(alreadyPayMoney),
      )
      .map(({ alreadyPayMoney }) => ({
        settleAccountNo,
        settleMoney: Number(alreadyPayMoney),
        payWayName,
        CreateTime: `${payDate} 10:26:00`,
      })),
  );

/** The freight is calculated from the signed quantity, or before the signing from the loaded one. */
function freightOf(state: PlatformState, waybill: ConsignmentDetail | undefined) {
  const amount = waybill?.showAcceptanceAmount ?? waybill?.showLoadingAmount ?? 0;
  const freight = Number(amount) * Number(waybill?.unitPrice ?? 0);
  const paid = paymentsOf(state, waybill).reduce((sum, { settleMoney }) => sum + settleMoney, 0);
  const money = (value: number) => Number(value.toFixed(2));
  return {
    realFee: money(freight),
    nonPayMoney: money(freight - paid),
    alreadyPayMoney: money(paid),
    adjustmentRemark: '',
  };
}
