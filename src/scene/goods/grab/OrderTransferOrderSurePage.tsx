import { BottomButton, ButtonRow } from '@/components/buttons/BottomButton';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import { BasePage } from '@/shell/base/BasePage';
import { runnerOf } from '@/shell/base/runners';
import type { SceneProps } from '@/shell/base/scenes';
import { FindGoodsUtils } from '@/stores/grab/FindGoodsUtils';
import { orderChangeDriverAndCar } from './assignedWaybill';
import { ProxyDriverBlock, VehicleBlock } from './blocks';
import { Grab } from './Grab';
import { VehiclePicker } from './VehiclePicker';

/** A fleet's leader hands a waybill that he has taken to one of his drivers, and chooses the vehicle for it. */
export default class OrderTransferOrderSurePage extends BasePage<SceneProps<'OrderTransferOrderSurePage'>> {
  /** The order limits the age of vehicles for whoever takes it, not for a leader who hands its waybill on. */
  private readonly grab = new Grab({ ...this.props.item, carAge: undefined }, { isTeamerScramble: true });
  private readonly picker = new VehiclePicker(this.grab, this);

  override renderView() {
    const { item } = this.props;
    const runner = runnerOf(item.id);
    const buttons = (
      <ButtonRow>
        <BottomButton text={t('receipt.gra_361' /* 取消 */)} onClick={this.close} />
        <BottomButton
          type="main"
          text={FindGoodsUtils.getTransferOrderBtnText(item)}
          runner={runner}
          disable={this.picker.isAsking}
          request={this.transfer}
        />
      </ButtonRow>
    );
    return (
      <Page titleBar={{ title: t('receipt.gra_271' /* 抢单信息确认 */) }} isLocked={runner.isRunning} bottom={buttons}>
        <ProxyDriverBlock grab={this.grab} />
        <VehicleBlock grab={this.grab} onChange={this.picker.getVehicle} />
      </Page>
    );
  }

  private readonly transfer = () =>
    orderChangeDriverAndCar(this.grab, () => {
      this.props.callBack?.();
      this.close();
    });
}
