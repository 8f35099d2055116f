import { action, computed, observableRef, reaction } from 'mobx';
import type { MyOilCard } from '@/model/api';
import { BillReview } from '@/net/services';
import { inBackground, RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore } from '@/stores/certification/certification';

/** The fuel card of the driver or ship owner. */
class OilCards {
  @observableRef accessor myOilCard: MyOilCard = {};
  readonly loader = new RecordLoader(
    () => BillReview.getOilCardService().getMyOilCard({ belong: '', isRefresh: false }),
    (card) => this.setCard(card ?? {}),
  );

  /** The driver's account has changed, but the change has not reached the fuel card yet. */
  @computed get isUnfinished() {
    return Boolean(this.myOilCard.isUnfinished);
  }

  @computed get mayHaveCard() {
    return settings.isOpenOilCard && AuthStateStore.isAuthed;
  }

  refreshOilCard() {
    if (this.mayHaveCard) void this.load();
  }

  /** Loads the card, also of a driver under review, and says whether it has come. */
  load() {
    return this.loader.load();
  }

  /** Shown as done at once. If the request fails, the next load of the card shows that it is still unfinished. */
  updateMyOilCard() {
    this.setCard({ ...this.myOilCard, isUnfinished: false });
    inBackground(BillReview.getOilCardService().updateMyMobileRetry({ id: this.myOilCard.id ?? '' }), () => {});
  }

  @action setCard(card: MyOilCard) {
    this.myOilCard = card;
  }
}

export const OilCardStore = new OilCards();

reaction(
  () => OilCardStore.mayHaveCard,
  () => OilCardStore.refreshOilCard(),
);

session.register({ reset: () => OilCardStore.setCard({}) });
