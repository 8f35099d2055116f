import { action, observableRef } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import type { OwnOilCardItem } from '@/model/api';
import { WHOLE_LIST } from '@/net/endpoint';
import { HubConnector } from '@/net/HubConnector';
import { getOwnCards } from '@/scene/oil/ownCards';
import { BasePage } from '@/shell/base/BasePage';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import type { Refueling } from '@/shell/base/scenes';
import type { FuelOrder } from './payments';

/** A page at the pump: it knows the card that pays, and hears how a payment ends. */
export abstract class RefuelingPage extends BasePage<Refueling> {
  @observableRef protected accessor card = this.props.defaultOilCard;

  /** Called when the order has been paid, or may have been: nothing on the page may invite the driver to pay again. */
  protected abstract forgetOrder(): void;

  override initData() {
    HubConnector.ensure(ApiTokenService.getToken());
    const payments = AppEventEmitter.addListener('oilPayment', ({ state }) => {
      if (state === 'accepted') return;
      // A refused payment has charged nothing. The order stays, so that the driver can try again.
      if (state !== 'refused') this.forgetOrder();
      this.reloadBalance();
    });
    this.disposeOnUnmount(payments.remove);
    this.reloadOn(['moneyMoved', 'foreground'], () => this.reloadBalance());
  }

  protected get order(): FuelOrder {
    const { itemData, selectFuel, carNumber } = this.props;
    return { itemData, selectFuel, carNumber, cardNum: this.card.cardNum };
  }

  @action protected setCard(card: OwnOilCardItem) {
    this.card = card;
  }

  private reloadBalance() {
    inBackground(
      getOwnCards(WHOLE_LIST.maxResultCount).catch(() => undefined),
      (cards) => this.setCard(cards?.items?.find(({ cardNum }) => cardNum === this.card.cardNum) ?? this.card),
    );
  }
}
