import { Observer } from 'mobx-react-lite';
import { Toast } from 'orvik-app-basic-module';
import { memo, type ReactNode } from 'react';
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

interface WaybillCardsProps {
  page: DetailsPage;
  waybill: ConsignmentDetail;
}

/** The body of a details page. Each card appears when its own answer has come, and no other answer draws it again. */
export const WaybillCards = memo((props: WaybillCardsProps) =>
  Object.entries(cardsOf(props)).map(([name, draw]) => <Observer key={name}>{draw}</Observer>),
);

const cardsOf = ({ page, waybill }: WaybillCardsProps): Record<string, () => ReactNode> => ({
  payment: () =>
    waybill.orderPaymentIsOpen ? (
      <OrderPaymentStatusCard data={waybill} callBack={() => openPaymentSheet(page, waybill)} />
    ) : null,
  status: () => <WaybillStatusCard waybill={waybill} />,
  route: () => <GoodsRouteCard item={handleSourceTaskDetailCardData(waybill)} />,
  terms: () => (
    <DeliveryInfoCard
      source={handleDeliveryInfo(waybill, false)}
      isHideHeader
      shipperId={waybill.shipperId}
      shipperName={waybill.shipperName}
      seeAgrement={page.waybill.agreement.taskShowAgreement ? () => seeAgrement(page, waybill) : undefined}
    />
  ),
  expenses: () => <InTransitFeeCard dataList={page.waybill.inTransitExpensesList} />,
  carrier: () => <CarrierOrBrokerCard source={waybill} />,
  freight: () =>
    seesFreight() && (
      <FreightCard isPriceShown={waybill.isTransportPriceShow} freight={page.waybill.drvierFreightData} />
    ),
  exceptions: () => <AbnormalCard reports={page.waybill.exceptionList} />,
  payments: () => seesFreight() && <ReceiptInfoCard data={page.waybill.drvierDetailData} />,
  checks: () => <SafetyCheckCard checks={waybill.carEvaluateDetail ?? []} />,
});

/** The freight of a fleet's member goes to its leader. */
const seesFreight = () => !CarTeamStore.isApplyCarTeam;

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
