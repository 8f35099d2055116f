import type { ConsignmentDetail } from '@/model/api';
import { ConsignmentServiceProxy } from '@/net/proxies/waybills';
import { answer } from '../answer';
import { given } from '../needs';
import type { PlatformState } from '../state';
import { ownWaybill } from './access';
import { type CheckKind, checkedItems, safetyCheck } from './detailRecords';

/** The shipper's people check the vehicle of a waybill: before the loading, or before they let it go. False without one. */
export function inspect(state: PlatformState, billCode: string, kind: CheckKind) {
  const waybill = state.waybillWithCode(billCode);
  if (waybill) waybill.carEvaluateDetail = [safetyCheck(kind), ...(waybill.carEvaluateDetail ?? [])];
  return Boolean(waybill);
}

const isChecked = ({ carEvaluateDetail = [] }: ConsignmentDetail, kind: CheckKind) =>
  carEvaluateDetail.some(({ carEvaluateType }) => carEvaluateType === kind);

/** What stands between a driver and a node at the shipper's yard. */
export const checkAnswers = answer(ConsignmentServiceProxy)({
  isCarEvaluate: {
    needs: { consignmentId: given },
    reply: ({ state, driver, query }) => isChecked(ownWaybill(state, driver, query.consignmentId), 'zhuangChe'),
  },
  isCarEvaluateFang: {
    needs: { consignmentId: given },
    reply: ({ state, driver, query }) => isChecked(ownWaybill(state, driver, query.consignmentId), 'shouChe'),
  },
  getEvaluateInfoSettingList: {
    needs: { type: ['zhuang', 'shou'] },
    reply: ({ query }) =>
      checkedItems[query.type === 'zhuang' ? 'zhuangChe' : 'shouChe'].map((name) => ({ name, ico: 'pic-check-item' })),
  },
  getSettingIsLoadLineup: ({ state }) => state.settings.lineUp === 'on',
  getLineUpNum: {
    needs: { ConsignmentId: given },
    reply: ({ state, driver, query }) => ownWaybill(state, driver, query.ConsignmentId).lineUpNum ?? 3,
  },
});
