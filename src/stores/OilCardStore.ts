import { action, computed, observableRef } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import type { MyOilCard } from '../model/api';
import { BillReview } from '../net/services';
import { inBackground } from '../shell/base/background';
import { session } from '../shell/base/session';
import { SysConfig } from '../shell/settings/SysConfig';
import { DriverAuthStore } from './certification';

/** The driver's own fuel card. */
class OilCards {
  @observableRef accessor myOilCard: MyOilCard = {};

  @computed get IsOpenOilCard() {
    return Boolean(SysConfig.switches.isOpenOilCard);
  }

  refreshOilCard() {
    if (!this.IsOpenOilCard || !ApiTokenService.getToken() || DriverAuthStore.auditState !== 'audited') return;
    const request = BillReview.getOilCardService().getMyOilCard({ belong: '', isRefresh: false });
    inBackground(session.during(request), (card) => this.setCard(card ?? {}));
  }

  @action setCard(card: MyOilCard) {
    this.myOilCard = card;
  }
}

export const OilCardStore = new OilCards();

session.register({ reset: () => OilCardStore.setCard({}) });
