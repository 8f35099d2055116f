import { randomUUID } from 'node:crypto';
import { BillReviewServiceProxy, SubmitExpenseServiceProxy } from '@/net/proxies/billing';
import { ConsignmentServiceProxy } from '@/net/proxies/waybills';
import { answer } from '../answer';
import { hoursFromNow } from '../dates';
import { given } from '../needs';
import { invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { ownWaybill, readableWaybill } from './access';
import { inStatus } from './records';
import { exception, exceptionNames } from './reportRecords';

type ExceptionKind = keyof typeof exceptionNames;

const underWay: readonly unknown[] = ['goingLoad', 'loadable', 'onRoad', 'exception', 'arrived'];

/** What a driver may hand in about a waybill beside its nodes: an exception, a cancellation, a claim. */
export const reportAnswers = [
  answer(ConsignmentServiceProxy)({
    addException: {
      needs: {
        consignmentId: given,
        exceptionType: Object.keys(exceptionNames) as ExceptionKind[],
        exceptionContent: given,
        attachs: given,
      },
      reply: ({ state, driver, body: { consignmentId, exceptionType, exceptionContent, attachs } }) => {
        if (!underWay.includes(ownWaybill(state, driver, consignmentId).status)) throw refused('运单不在运输中');
        if (!exceptionContent || exceptionContent.length > 500) throw invalid('exceptionContent', '异常描述为1至500字');
        demandPhotos(state, attachs, 2);
        const exceptionType_Text = exceptionNames[exceptionType as ExceptionKind];
        state.exceptions.unshift(exception(consignmentId, { exceptionType_Text, exceptionContent, attachs }));
      },
    },
    getExceptionByConsignmentId: {
      needs: { id: given },
      reply: ({ state, driver, query }) => {
        const waybill = readableWaybill(state, driver, query.id);
        return state.exceptions.filter(({ consignmentId }) => consignmentId === waybill?.id);
      },
    },
  }),
  answer(BillReviewServiceProxy)({
    cancelConsignment: {
      needs: { billId: given, refusedCause: '', channel: 'app' },
      reply: ({ state, driver, body }) => {
        const waybill = ownWaybill(state, driver, body.billId);
        if (state.settings.business.DriverCancelConsignment !== '1') throw refused('平台未开启司机取消运输');
        if (waybill.status !== 'goingLoad' && waybill.status !== 'loadable') throw refused('当前运单状态不能取消运输');
        Object.assign(waybill, inStatus('cancel'));
      },
    },
  }),
  answer(SubmitExpenseServiceProxy)({
    createSubmitExpense: {
      needs: { submitExpenseId: given, consignmentIdList: given, attachs: given },
      reply: ({ state, driver, body }) => {
        const waybill = ownWaybill(state, driver, body.consignmentIdList[0] ?? '');
        if (state.settings.business.DriverSubmitExpense !== '1') throw refused('平台未开启司机报销');
        for (const name of ['taxRate', 'taxMoney', 'money'] as const)
          if (body[name] !== null && typeof body[name] !== 'number') throw invalid(name, '金额格式有误');
        if (waybill.status !== 'acceptance') throw refused('运单签收后才能申请报销');
        if (body.submitExpenseId !== (waybill.submiExpenseId ?? '')) throw refused('该运单已申请报销');
        demandPhotos(state, body.attachs, 1);
        waybill.submiExpenseId ||= randomUUID();
        state.openClaims.set(waybill.id, body);
      },
    },
  }),
];

/** The shipper answers the exceptions of a waybill that are still open. Says how many there were. */
export function handleExceptions(state: PlatformState, billCode: string) {
  const waybillId = state.waybillWithCode(billCode)?.id;
  const open = state.exceptions.filter(({ consignmentId, replyTime }) => consignmentId === waybillId && !replyTime);
  for (const report of open)
    Object.assign(report, { exceptionReply: '已知悉，请继续运输。', replyTime: hoursFromNow(0) });
  return open.length;
}

function demandPhotos({ files }: PlatformState, attachs: string, most: number) {
  const ids = attachs.split(',');
  if (ids.length > most || !ids.every((id) => files.has(id))) throw invalid('attachs', '请上传有效的图片');
}
