import type { ConsignmentDetail } from '@/model/api';
import { AggregationPayServiceProxy } from '@/net/proxies/wallet';
import { ConsignmentServiceProxy } from '@/net/proxies/waybills';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { hoursFromNow } from '../dates';
import { given } from '../needs';
import { found, refused } from '../refusal';
import type { PlatformState } from '../state';
import { ownWaybill, readableWaybill } from './access';
import { type FeeStatus, feeChosen, feeOptions } from './detailRecords';

/** The id that WeChat's stand-in gives a payment consists of its result, the time, the waybill and the option. */
export function notePayment(state: PlatformState, driver: Driver, paymentId: string) {
  const [outcome, , waybillId = '', optionId] = paymentId.split('.') as [FeeStatus, ...string[]];
  const option = found(feeOptions.find(({ optionsId }) => optionsId === optionId));
  Object.assign(ownWaybill(state, driver, waybillId), {
    aggregationPay_Id: paymentId,
    ...feeChosen(option, outcome),
  } satisfies Partial<ConsignmentDetail>);
}

/** The fee that a carrier asks of a driver for an order. */
export const orderPaymentAnswers = [
  answer(ConsignmentServiceProxy)({
    getOrderPaymentOptionsByConsignmentId: {
      needs: { ConsignmentId: given },
      reply({ state, driver, query }) {
        const waybill = found(readableWaybill(state, driver, query.ConsignmentId));
        const { orderPaymentName = '', aggregationPayStatus_Text = '', aggregationPayStatus } = waybill;
        if (aggregationPayStatus !== 'pay' && aggregationPayStatus !== 'fail') throw refused('该运单无需支付');
        const orderPaymentMemo = '运单取消后原路退回';
        return { orderPaymentName, aggregationPayStatus_Text, orderPayOptions: feeOptions, orderPaymentMemo };
      },
    },
  }),
  answer(AggregationPayServiceProxy)({
    getPayData: {
      needs: { Id: given },
      reply({ state, driver, query }) {
        const paid = found(state.waybills.find(({ aggregationPay_Id }) => aggregationPay_Id === query.Id));
        return voucherOf(found(readableWaybill(state, driver, paid.id)));
      },
    },
  }),
];

const voucherOf = (waybill: ConsignmentDetail) => ({
  transactionAmt: waybill.carrierOrderPaymentSetPrice ?? 0,
  orderPaymentName: waybill.orderPaymentName ?? '',
  currentDateTime: hoursFromNow(0),
  consignment_CreateDateTime: waybill.orderDate ?? '',
  payDate: waybill.statusTime ?? '',
  shipperName: waybill.shipperName ?? '',
  carrierName: waybill.carrierName ?? '',
  plateNumber: waybill.plateNumber ?? '',
  trailerPlateNumber: waybill.trailerPlateNumber ?? '',
  pickUp_Address: waybill.deliveryAddress ?? '',
  receive_Address: waybill.receivingAddress ?? '',
  transactionStatus_Text: '支付成功',
  payerOpenId: 'oStandIn5driver7Kq2xZ',
  outTradeNo: `ZF${waybill.billCode?.slice(2)}`,
  bankNo: `4200002219${waybill.billCode?.slice(2)}`,
});
