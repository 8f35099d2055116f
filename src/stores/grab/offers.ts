import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { rowsOf } from '@/net/replies';
import { AppEventEmitter } from '@/shell/base/events';
import { finishIf, type RequestPair } from '@/shell/base/RequestRunner';
import { isForeign } from '@/stores/certification/certification';
import { listWaybills } from '@/stores/waybill/findWaybill';

/** Far more than ever wait for one driver. */
const ALL_OFFERS = 200;

interface OfferAnswer {
  /** The driver to whom he hands it on: he may choose another. */
  about?: string;
  send: () => Promise<unknown>;
  /** What the driver reads when it is done. */
  success: string;
  /** Closes the pages about the waybill. */
  leave: () => void;
}

/** Refuses an assigned waybill or hands it on: either takes it off the driver's offers. For `runnerOf` the waybill. */
export function answerOffer(id: string, { about, send, success, leave }: OfferAnswer): RequestPair {
  // Whoever has opened the waybill need not be the list of offers.
  const refreshLists = () => AppEventEmitter.emit('PerformTasks');
  const finish = () => {
    refreshLists();
    Toast.success(success);
    leave();
  };
  return {
    about,
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: send,
    dealResponse: finish,
    // It may be the driver whom he has chosen.
    hasGone: async () => !(await isStillOffered(id)),
    dealRefusal(hasGone) {
      refreshLists();
      if (hasGone) leave();
    },
    dealNoAnswer: async () => finishIf(!(await isStillOffered(id)), finish),
  };
}

async function isStillOffered(waybillId: string) {
  const offers = await rowsOf(listWaybills({ consignmentStatus: 'waitAccept', maxResultCount: ALL_OFFERS }));
  return offers.some(({ id, driverId }) => id === waybillId && !isForeign(driverId));
}
