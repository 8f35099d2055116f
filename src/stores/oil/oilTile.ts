import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { sceneAndTab } from '@/shell/base/navigation';
import { runnerOf } from '@/shell/base/runners';
import { AuthStateStore } from '@/stores/certification/certification';
import { OilCardStore } from './OilCardStore';
import { loadOilCard, oilCardCenter } from './oilChannels';

/** A press on the fuel tile opens the centre of the card. A driver without a card claims one by it. */
export async function clickOilCard() {
  if (!AuthStateStore.isCanSkip()) return;
  if (OilCardStore.myOilCard.cardNum) return oilCardCenter();
  const start = sceneAndTab();
  await runnerOf('fuelTile').run(() => ({
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    // Loads the card first: its number may be missing only because a record or an answer was lost.
    requestPromise: loadOilCard,
    async dealResponse({ cardNum }) {
      if (!cardNum) await claim();
      else if (sceneAndTab() === start) await oilCardCenter();
    },
  }));
}

async function claim() {
  await BillReview.getOilCardService().driverOilCard();
  await OilCardStore.load();
}
