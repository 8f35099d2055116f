import { observer } from 'mobx-react-lite';
import { Toast } from 'orvik-app-basic-module';
import { handleSourceTaskDetailCardData } from '@/components/cards/data/detailCards';
import { handleDeliveryInfo } from '@/components/cards/data/infoRows';
import { CarrierOrBrokerCard } from '@/components/waybill/CarrierOrBrokerCard';
import { DeliveryInfoCard } from '@/components/waybill/DeliveryInfoCard';
import { GoodsRouteCard } from '@/components/waybill/GoodsRouteCard';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { isSafeSource } from '@/utils/isSafeSource';
import { FreightCard, InTransitFeeCard, ReceiptInfoCard } from './moneyCards';
import type { DetailsPage } from './NodeDispatch';
import { OrderPaymentStatusCard } from './OrderPaymentStatusCard';
import { openPaymentSheet } from './paymentSheets';
import { AbnormalCard, SafetyCheckCard, WaybillStatusCard } from './progressCards';

/** The body of a details page. Each card comes with its own answer. */
export const WaybillCards = observer(({ page, waybill }: { page: DetailsPage; waybill: ConsignmentDetail }) => {
  const { agreement, inTransitExpensesList, drvierFreightData, drvierDetailData, exceptionList } = page.waybill;
  // The freight of a fleet's member goes to its leader.
  const seesFreight = !CarTeamStore.isApplyCarTeam;
  return (
    <>
      {waybill.orderPaymentIsOpen ? (
        <OrderPaymentStatusCard data={waybill} callBack={() => openPaymentSheet(page, waybill)} />
      ) : null}
      <WaybillStatusCard waybill={waybill} />
      <GoodsRouteCard item={handleSourceTaskDetailCardData(waybill)} />
      <DeliveryInfoCard
        source={handleDeliveryInfo(waybill, false)}
        isHideHeader
        shipperId={waybill.shipperId}
        shipperName={waybill.shipperName}
        seeAgrement={agreement.taskShowAgreement ? () => seeAgrement(page, waybill) : undefined}
      />
      <InTransitFeeCard dataList={inTransitExpensesList} />
      <CarrierOrBrokerCard source={waybill} />
      {seesFreight && <FreightCard isPriceShown={waybill.isTransportPriceShow} freight={drvierFreightData} />}
      <AbnormalCard reports={exceptionList} />
      {seesFreight && <ReceiptInfoCard data={drvierDetailData} />}
      <SafetyCheckCard checks={waybill.carEvaluateDetail ?? []} />
    </>
  );
});

function seeAgrement(page: DetailsPage, { billCode }: ConsignmentDetail) {
  page.ask(
    () => BillReview.getAgreementInfoService().fileShowBySysCode({ sysCode: billCode }),
    (files) => {
      const url = files?.urls?.[0];
      if (!url) return;
      if (!isSafeSource(url)) return Toast.fail(t('appDriverHint:toast.getError' /* 获取失败 */));
      Actions.push('ContractWebview', {
        url,
        title: t('BillReceivablesDetails.DeliveryInfoCard.row85' /* 合同查看 */),
      });
    },
  );
}
