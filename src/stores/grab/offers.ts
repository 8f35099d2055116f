import { t } from '@/i18n/I18nManager';
import { AppEventEmitter } from '@/shell/base/events';
import type { RequestPair } from '@/shell/base/RequestRunner';
import { sayNotSubmitted } from '@/shell/base/RequestRunner';
import { isShowButton } from '@/stores/certification/certification';
import { listWaybills } from '@/stores/waybill/findWaybill';

/** Far more than ever wait for one driver. */
const ALL_OFFERS = 200;

/** Refuses an assigned waybill or hands it on: either takes it off the driver's offers. For `runnerOf` the waybill. */
export function answerOffer(id: string, send: () => Promise<unknown>, onDone: () => void): RequestPair {
  // Whoever has opened the waybill need not be the list of offers.
  const refreshLists = () => AppEventEmitter.emit('PerformTasks');
  const finish = () => {
    refreshLists();
    onDone();
  };
  return {
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: send,
    dealResponse: finish,
    dealRefusal: refreshLists,
    dealNoAnswer: async () => ((await isStillOffered(id)) ? sayNotSubmitted() : finish()),
  };
}

async function isStillOffered(waybillId: string) {
  const offers = await listWaybills({ consignmentStatus: 'waitAccept', maxResultCount: ALL_OFFERS });
  if (!offers?.items) throw [];
  return offers.items.some(({ id, driverId }) => id === waybillId && (!driverId || isShowButton(driverId)));
}
