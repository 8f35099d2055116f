import { action, observable } from 'mobx';
import { space, Toast } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { Page } from '@/components/Page';
import { isFree, OrderPaymentOptions, PayMethodTick } from '@/components/waybill/OrderPaymentOptions';
import { t } from '@/i18n/I18nManager';
import type { ScrambleOrder } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import { inBackground } from '@/shell/base/background';
import { runnerOf } from '@/shell/base/runners';
import type { SceneProps } from '@/shell/base/scenes';
import { settings } from '@/shell/settings/settings';
import { WeChatService } from '@/stores/account/WeChatService';
import { FindGoodsUtils } from '@/stores/grab/FindGoodsUtils';
import { paidGrabs } from '@/stores/grab/paidGrabs';
import { Block, Facts, ProxyDriverBlock, VehicleBlock } from './blocks';
import { Grab } from './Grab';
import { BidBlock, QuantityBlock } from './offerBlocks';
import { bidRefusal, priceRange, quantityRefusal } from './offerChecks';
import { getLinePrice, isLinePriced, lookBeforePaying, newToGrabOrders } from './takeOrder';
import { VehiclePicker } from './VehiclePicker';
import { carrierRefusal } from './vehicleChecks';

/** The last page before an order is taken: it gathers what the grab still lacks. */
export default class GrabOrderSurePage extends BasePage<SceneProps<'GrabOrderSurePage'>> {
  private readonly grab = new Grab(this.props.item, this.props);
  private readonly isFleetKept = this.grab.isRebid && this.grab.driverTeamItem !== undefined;
  private readonly picker = new VehiclePicker(this.grab, this);
  private readonly runner = runnerOf(this.props.item.id);
  /**
   * The leader's last grab of these goods, for another driver. It may run for seconds yet, and he is told its result as
   * that of an earlier grab, so it does not lock this page.
   */
  private readonly earlier =
    this.grab.isTeamerScramble && this.props.item.scrambleClass === 'none' ? this.runner.running : undefined;
  @observable private accessor isUseLine = false;
  @observable private accessor unitPrice = '';
  @observable private accessor isPayInfoSelected = true;

  private get isBidding() {
    return this.props.item.scrambleClass === 'biddingPrice';
  }

  private get isNeedCarTeam() {
    return (this.props.driverTeamList?.length ?? 0) > 1;
  }

  private get isPaid() {
    const { paymentItem } = this.grab;
    return paymentItem !== undefined && !isFree(paymentItem);
  }

  override fetchData() {
    const { item } = this.props;
    if (!this.isBidding || !item.billId) return;
    inBackground(
      getLinePrice(item.billId),
      action((line) => {
        this.isUseLine = isLinePriced(line);
        this.unitPrice = this.isUseLine ? priceRange(item) : (item.price ?? '');
      }),
    );
  }

  private readonly cancel = () => {
    this.grab.isCancelled = true;
    this.close();
  };

  private readonly submit = () => {
    const refusal = this.refusal();
    if (refusal) return void Toast.fail(refusal);
    return this.isPaid ? lookBeforePaying(this.grab, this, this.openPayment) : newToGrabOrders(this.grab, this);
  };

  private refusal() {
    const { orderItem, biddingAmount, grabOrderCount } = this.grab;
    return (
      (this.isBidding && bidRefusal(orderItem, biddingAmount, this.isUseLine)) ||
      (settings.isDriverScrambleCustomCount && quantityRefusal(orderItem, grabOrderCount)) ||
      carrierRefusal(this.grab) ||
      (this.isNeedCarTeam && !this.grab.driverTeamItem && t('appDriverHint:toast.car_leader190' /* 请选择车队长 */)) ||
      (orderItem.orderPaymentIsOpen && this.paymentRefusal())
    );
  }

  private paymentRefusal() {
    if (!this.grab.paymentItem?.optionsId) return t('pay.ind_42' /* 请选择付款项 */);
    return this.isPayInfoSelected ? undefined : t('pay.ind_46' /* 请选择付款方式 */);
  }

  private readonly openPayment = (order: ScrambleOrder) => {
    if (!paidGrabs.isInDoubt(order.id)) return this.payInWeChat(order);
    this.showModal({
      content: t('labels.payAgain' /* 平台尚未收到您的付款。如果您已付款，请稍后再查看… */),
      cancelText: t('receipt.gra_361' /* 取消 */),
      submitText: t('pay.ind_43' /* 去支付 */),
      onSubmit: () => this.payInWeChat(order),
    });
  };

  /** WeChat's mini program takes the money and makes the grab. */
  private payInWeChat(orderItem: ScrambleOrder) {
    const { paymentItem, carItem, trailerCarItem, biddingAmount, grabOrderCount, driverTeamItem } = this.grab;
    WeChatService.openWechat(true, {
      paymentItem: { ...paymentItem, isSelected: true },
      orderItem,
      carItem,
      trailerCarItem,
      biddingAmount: biddingAmount || undefined,
      grabOrderCount: grabOrderCount || undefined,
      isNeedCarTeam: this.isNeedCarTeam,
      driverTeamItem: driverTeamItem ?? {},
      isPayInfoSelected: true,
      isUseLine: this.isUseLine,
      unitPrice: this.unitPrice,
      driverTeamList: this.props.driverTeamList ?? [],
      isDriverScrambleCustomCount: settings.isDriverScrambleCustomCount,
    });
  }

  private readonly changeLeader = () => {
    if (this.isFleetKept) return Toast.fail(t('appDriverHint:toast.receipt247' /* 再次竞价不能修改车队长信息 */));
    Actions.push('RelevantCarLeader', {
      driverTeamList: this.props.driverTeamList,
      callBack: (driverTeamItem) => this.grab.choose({ driverTeamItem }),
    });
  };

  @action private readonly setPayTick = (isTicked: boolean) => {
    this.isPayInfoSelected = isTicked;
  };

  override renderView() {
    const { grab } = this;
    const { item } = this.props;
    return (
      <Page
        titleBar={{ title: t('receipt.gra_271' /* 抢单信息确认 */) }}
        isLocked={this.runner.isRunning && this.runner.running !== this.earlier && !grab.isRefused}
        bottom={this.renderButtons()}
      >
        {this.isBidding && <BidBlock grab={grab} isUseLine={this.isUseLine} unitPrice={this.unitPrice} />}
        {settings.isDriverScrambleCustomCount && <QuantityBlock grab={grab} />}
        {grab.isTeamerScramble && <ProxyDriverBlock grab={grab} />}
        <VehicleBlock grab={grab} onChange={this.picker.getVehicle} />
        {this.isNeedCarTeam && (
          <Block
            title={t('receipt.gra_347' /* 相关车队长 */)}
            button={{ text: t('receipt.gra_334' /* 修改 */), onPress: this.changeLeader }}
          >
            <Facts facts={[grab.driverTeamItem?.name, grab.driverTeamItem?.loginAccountName]} />
          </Block>
        )}
        {item.orderPaymentIsOpen && (
          <View style={styles.payment}>
            <OrderPaymentOptions data={item} callBack={(paymentItem) => grab.choose({ paymentItem })} />
            <PayMethodTick callBack={this.setPayTick} />
          </View>
        )}
      </Page>
    );
  }

  private renderButtons() {
    const { item } = this.props;
    const text = this.grab.isTeamerScramble
      ? FindGoodsUtils.getTransferOrderBtnText(item)
      : FindGoodsUtils.getButtonText(item, this.isPaid);
    return (
      <ButtonRow>
        <BottomButton text={t('receipt.gra_361' /* 取消 */)} onClick={this.cancel} />
        <BottomButton
          type="main"
          text={text}
          disable={this.picker.isAsking}
          request={this.submit}
          runner={this.runner}
        />
      </ButtonRow>
    );
  }
}

const styles = StyleSheet.create({ payment: { marginHorizontal: space.l, marginBottom: space.m } });
