import { BOUNCE_TIME, px2dp, space, Toast } from 'orvik-app-basic-module';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { Sheet, type SheetProps } from '@/components/Sheet';
import { isFree, OrderPaymentOptions, PayMethodTick } from '@/components/waybill/OrderPaymentOptions';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail, OrderPaymentOptions as Options, OrderPayOption } from '@/model/api';
import { BillReview } from '@/net/services';
import { colors } from '@/shell/base/theme';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { WeChatService } from '@/stores/account/WeChatService';
import type { DetailsPage } from './NodeDispatch';
import { isFeeDue } from './OrderPaymentStatusCard';
import { PaymentVoucher } from './PaymentVoucher';

/** Shows the voucher if the fee is paid, or else what the driver can pay. */
export function openPaymentSheet(page: DetailsPage, waybill: ConsignmentDetail) {
  const show = (title: string, content: ReactNode) => page.showModal({ type: ModalEnum.Sheet, title, content });
  if (waybill.aggregationPayStatus === 'success') {
    return page.ask(
      () => BillReview.getAggregationPayService().getPayData(waybill.aggregationPay_Id ?? ''),
      (voucher) =>
        show(
          t('pay.ind_45' /* 支付凭证 */),
          <PaymentFrame button={t('pay.ind_111' /* 关闭支付凭证 */)} onPress={page.hideModal}>
            <PaymentVoucher payData={voucher ?? {}} />
          </PaymentFrame>,
        ),
    );
  }
  page.ask(
    // The driver may have paid in WeChat without the client hearing of it, so the waybill is loaded again. If that
    // fails, he can pay all the same.
    () =>
      Promise.all([
        BillReview.getConsignmentService().getOrderPaymentOptionsByConsignmentId(waybill.id),
        page.waybill.reload({ isQuiet: true }),
      ]),
    ([options, now = waybill]) => {
      // If the fee is no longer due, the waybill's card has changed by now, and offers no payment.
      if (isFeeDue(now))
        show(t('pay.ind_43' /* 去支付 */), <PaySheet options={options ?? {}} onPay={(option) => pay(page, option)} />);
    },
  );
}

function pay(page: DetailsPage, paymentItem: OrderPayOption) {
  page.hideModal();
  if (isFree(paymentItem)) return;
  // An earlier payment of the driver's may have been booked while the sheet was open.
  page.ask(
    () => page.waybill.reload({ isQuiet: true }),
    () => {
      const { dataSource, drvierFreightData, drvierDetailData, exceptionList, inTransitExpensesList } = page.waybill;
      if (!dataSource || !isFeeDue(dataSource))
        return Toast.fail(t('labels.planChanged' /* 内容已变更，请核对后再操作 */));
      const waybill = { dataSource, drvierFreightData, drvierDetailData, exceptionList, inTransitExpensesList };
      WeChatService.openWechat(false, { paymentItem: { ...paymentItem, isSelected: true }, ...waybill });
    },
  );
}

function PaySheet({ options, onPay }: { options: Partial<Options>; onPay: (option: OrderPayOption) => void }) {
  const [chosen, choose] = useState<OrderPayOption>();
  const [hasMethod, setMethod] = useState(true);
  function press() {
    if (!chosen) Toast.fail(t('pay.ind_42' /* 请选择付款项 */));
    else if (!hasMethod) Toast.fail(t('pay.ind_46' /* 请选择付款方式 */));
    else onPay(chosen);
  }
  return (
    <PaymentFrame title={t('pay.ind_43' /* 去支付 */)} button={t('pay.ind_43' /* 去支付 */)} onPress={press}>
      <OrderPaymentOptions data={options} callBack={choose} />
      <PayMethodTick callBack={setMethod} />
    </PaymentFrame>
  );
}

interface PaymentFrameProps extends Pick<SheetProps, 'title' | 'children'> {
  button: string;
  onPress: () => void;
}

const PaymentFrame = ({ title, button, onPress, children }: PaymentFrameProps) => (
  <Sheet
    title={title}
    background={colors.themePale}
    bottom={
      <ButtonRow>
        <BottomButton type="main" text={button} onceTouchTime={BOUNCE_TIME} onClick={onPress} />
      </ButtonRow>
    }
  >
    <View style={styles.body}>{children}</View>
  </Sheet>
);

const styles = StyleSheet.create({ body: { minHeight: px2dp(290), padding: space.m, paddingTop: space.xs } });
