import { action, observable } from 'mobx';
import { BOUNCE_TIME } from 'orvik-app-basic-module';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { handleSourceCardData } from '@/components/cards/data/detailCards';
import { handleDeliveryInfo, handleOtherInfo } from '@/components/cards/data/infoRows';
import { CarrierOrBrokerCard } from '@/components/waybill/CarrierOrBrokerCard';
import { ContractCard } from '@/components/waybill/ContractCard';
import { DeliveryInfoCard } from '@/components/waybill/DeliveryInfoCard';
import { EtcNoticeCard } from '@/components/waybill/EtcNoticeCard';
import { GoodsRouteCard } from '@/components/waybill/GoodsRouteCard';
import { MapPage } from '@/components/waybill/MapPage';
import { OrderPaymentOptions } from '@/components/waybill/OrderPaymentOptions';
import { t } from '@/i18n/I18nManager';
import { CallListener } from '@/scene/goods/grab/CallListener';
import { mayTransfer } from '@/scene/goods/mayTransfer';
import { BasePage } from '@/shell/base/BasePage';
import { runnerOf } from '@/shell/base/runners';
import type { SceneProps } from '@/shell/base/scenes';
import { isOtherDriver } from '@/stores/certification/certification';
import { FindGoodsUtils } from '@/stores/grab/FindGoodsUtils';
import { isHaveData } from '@/utils/values';
import { OpenPlan, type Plan } from './OpenPlan';
import { PlanActions } from './PlanActions';

/** One published order or assigned waybill. Every list leads here, and here the driver takes it. */
export default class SourceOfGoodsPage extends BasePage<SceneProps<'SourceOfGoodsPage'>> {
  readonly updateData = () => {
    this.props.onUpdate?.();
    this.close();
  };

  private readonly plan = new OpenPlan(this.props, this);
  private readonly actions = new PlanActions(this.plan, this);
  @observable private accessor isOpenPayInfo = false;

  override initData() {
    this.reloadOn(['refreshDriver', 'foreground', 'newMessage'], () => void this.plan.getSourceDetails());
  }

  override fetchData() {
    void this.plan.getSourceDetails();
  }

  override clearData() {
    const { id } = this.plan.dataSource ?? {};
    if (id) CallListener.stopListenerTapped(id);
  }

  @action private readonly showPayInfo = (isShown: boolean) => {
    this.isOpenPayInfo = isShown;
  };

  override renderView() {
    const { dataSource, hasFailed, getSourceDetails } = this.plan;
    return (
      <MapPage
        titleBar={{ title: t('receipt.sou_419' /* 计划详情 */) }}
        route={dataSource}
        hasFailed={hasFailed}
        retry={getSourceDetails}
        bottom={dataSource && this.renderPanel(dataSource)}
      >
        {dataSource && this.renderCards(dataSource)}
      </MapPage>
    );
  }

  private renderCards(record: Plan) {
    const { findGoods } = this.props;
    const grabRows = handleOtherInfo(record);
    return (
      <>
        <GoodsRouteCard
          item={handleSourceCardData(record, findGoods)}
          isShowPayInfoButton={record.orderPaymentIsOpen}
          payInfoCallBack={this.showPayInfo}
        />
        {this.isOpenPayInfo && <OrderPaymentOptions data={record} />}
        <DeliveryInfoCard
          source={handleDeliveryInfo(record, true, findGoods)}
          shipperId={record.shipperId}
          shipperName={record.shipperName}
        />
        <CarrierOrBrokerCard source={record} findGoods={findGoods} />
        {isHaveData(grabRows) && (
          <DeliveryInfoCard
            title={t('receipt.sou_432' /* 抢单信息 */)}
            source={grabRows}
            driverScrambleStatus={record.driverScrambleStatus}
            scrambleId={record.id}
            scrambleClass={record.scrambleClass}
          />
        )}
      </>
    );
  }

  private renderPanel(record: Plan) {
    const { plan } = this;
    const { findGoods, isShowBtn = true } = this.props;
    if (!isShowBtn || !plan.isOnOffer(record)) return null;
    // A message may still open a waybill that a leader has handed on. Only its new driver can accept or refuse it.
    if (!findGoods && isOtherDriver(record.driverId)) {
      const transfer = this.renderTransfer(record);
      return transfer && <ButtonRow>{transfer}</ButtonRow>;
    }
    return (
      <>
        {plan.showEtc && (
          <EtcNoticeCard isTicked={plan.isCheckEtc} onChange={(isCheckEtc) => plan.set({ isCheckEtc })} />
        )}
        {plan.showContract && (
          <ContractCard
            status={plan.contractStatus}
            onChange={(contractStatus) => plan.set({ contractStatus })}
            sysCode={record.billCode}
            consignmentId={record.id}
            findGoods={findGoods}
          />
        )}
        <ButtonRow>{findGoods ? this.renderOrderButton(record) : this.renderWaybillButtons(record)}</ButtonRow>
      </>
    );
  }

  private renderOrderButton(order: Plan) {
    const { actions } = this;
    const { transferOrder } = this.props;
    return (
      <BottomButton
        type="main"
        text={transferOrder ? FindGoodsUtils.getTransferOrderBtnText(order) : FindGoodsUtils.getButtonText(order)}
        runner={actions.checks}
        request={() => (transferOrder ? actions.grabForMember(order) : actions.grab(order))}
      />
    );
  }

  private renderWaybillButtons(waybill: Plan) {
    const { actions } = this;
    const disable = runnerOf(waybill.id).isRunning;
    return (
      <>
        <BottomButton
          disable={disable}
          text={t('receipt.sou_489' /* 拒绝 */)}
          onClick={() => actions.refuse(waybill)}
        />
        {this.renderTransfer(waybill)}
        <BottomButton
          type="main"
          disable={disable}
          text={t('ReceiptPage.tabName' /* 接单 */)}
          onceTouchTime={BOUNCE_TIME}
          runner={actions.checks}
          request={() => actions.checkContract(waybill)}
        />
      </>
    );
  }

  private renderTransfer(waybill: Plan) {
    const canTransfer = mayTransfer({ isPrePay: this.props.isPrePay ?? waybill.isPrePay });
    return (
      canTransfer && (
        <BottomButton
          disable={runnerOf(waybill.id).isRunning}
          text={t('receipt.sou_492' /* 转单 */)}
          onClick={() => this.actions.transfer(waybill)}
        />
      )
    );
  }
}
