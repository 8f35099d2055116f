import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { type RequestPair, sayNotSubmitted } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { PlatformLocationReport } from '@/stores/location/PlatformLocationReport';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { confirmInvoice, type Invoice } from '@/stores/tax/invoices';
import { EntrustStore } from '@/stores/waybill/EntrustStore';
import { findWaybill, isAccepted } from '@/stores/waybill/findWaybill';
import { endTrackingOf } from '@/stores/waybill/runningWaybill';

/** What the cards of the task lists do. `done` reloads the list that the card stands in. */
export const TaskCardActions = {
  /** With a `btnText` the page begins that node by itself. */
  openDetails({ id, billCode }: ConsignmentDetail, btnText?: string) {
    Actions.push('TaskDetailsPage', { id, billCode, btnText });
  },

  transferOrder(item: ConsignmentDetail, callBack: () => void) {
    Actions.push('OrderTransferOrderSurePage', { item, callBack });
  },

  clickCancelConsignment(waybill: ConsignmentDetail, done: () => void) {
    const cancelled = () => {
      Toast.success(t('appDriverHint:toast.cancelSuccess' /* 取消成功 */));
      done();
    };
    return once(waybill.id, {
      doubtKey: 'cancel',
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      async requestPromise() {
        const { longitude, latitude } = await ThreeRetry.notPrecisePositioning('cancel');
        const cancellation = { refusedCause: '', billId: waybill.id, longitude, latitude, channel: 'app' } as const;
        return BillReview.getBillReviewService().cancelConsignment(cancellation);
      },
      dealResponse: cancelled,
      dealRefusal: done,
      async dealNoAnswer() {
        const held = await findWaybill(waybill.billCode ?? '');
        if (!isAccepted(held)) return cancelled();
        done();
        throw sayNotSubmitted();
      },
    });
  },

  /** Tells the national platform of a delivery that somebody else has signed for. */
  clickUpload(waybill: ConsignmentDetail, done: () => void) {
    return once(waybill.id, {
      doubtKey: 'report',
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => ThreeRetry.notPrecisePositioning(),
      dealResponse(place) {
        PlatformLocationReport.upload(false, waybill, place);
        endTrackingOf(waybill.id);
        done();
      },
    });
  },

  goPinglun({ id, shipperName, statusTime }: ConsignmentDetail, done: () => void) {
    Actions.push('EvaluateTab', {
      ConsignmentId: id,
      order: { driverName: shipperName, acceptanceTime: statusTime },
      evaluateOver() {
        EntrustStore.clearCache();
        done();
      },
    });
  },

  agreeToInvoice({ driverInvoiceCode }: Invoice, done: () => void) {
    return once(driverInvoiceCode, {
      requestPromise: () => confirmInvoice(driverInvoiceCode),
      dealResponse: (isConfirmed) => isConfirmed && done(),
    });
  },

  clickApplyReimbursement({ id, submiExpenseId }: ConsignmentDetail, callBack: () => void) {
    Actions.push('SubmitReimbursement', { submitExpenseId: submiExpenseId ?? '', consignmentIdList: [id], callBack });
  },
};

const once = <Result>(id: string, pair: RequestPair<Result>) => runnerOf(id).run(() => pair);
