import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { consent } from '@/platform/consent';
import type { Refused, Wish } from '@/platform/position';
import { MapManager } from './MapManager';
import { nowhere, type Place } from './place';

/** The step that needs a position. */
export type PositionTag =
  | 'robOrder'
  | 'accept'
  | 'cancel'
  | 'arriveLoading'
  | 'loading'
  | 'arriveAction'
  | 'signConfirm'
  | 'againSign'
  | 'passingPoint'
  | 'transportStatus'
  | 'ALuploadImage'
  | 'oilCard'
  | 'other';

/** In milliseconds from the request. */
interface Schedule {
  retries: readonly number[];
  deadline: number;
}

const once: Schedule = { retries: [], deadline: 5000 };
const thrice: Schedule = { retries: [1500, 3000], deadline: 6000 };
const anyKnown: Wish = { isFresh: false, tag: 'other' };
/** How long lists use a position before a newer one is sought for the next. */
const KNOWN_FOR = 30_000;

/**
 * The driver's position. Every request answers exactly once and never fails: without a position, and before he has
 * agreed to the privacy notice, the answer is `nowhere`.
 */
class Positions {
  private known: Place | undefined;
  private soughtAt = 0;
  private firstSearch: Promise<Place> | undefined;

  /** A fresh position, for what is posted. */
  async notPrecisePositioning(tag: PositionTag = 'other') {
    if (!consent.isGranted) return nowhere;
    return (await this.seek({ isFresh: true, tag }, once)) ?? nowhere;
  }

  /** Tries three times, and tells the driver when that was in vain. */
  async locationRetry() {
    if (!consent.isGranted) return nowhere;
    const place = await this.seek(anyKnown, thrice);
    if (!place) Toast.fail(t('appDriverHint:toast.locationErrorRefresh' /* 定位失败，请重新刷新! */));
    return place ?? nowhere;
  }

  /** For lists and maps: the last position at once. Only the first search is waited for, be it in vain. */
  async knownPosition() {
    if (!consent.isGranted) return nowhere;
    if (!this.known) {
      this.firstSearch ??= this.locationRetry();
      await this.firstSearch;
    } else if (Date.now() - this.soughtAt > KNOWN_FOR) void this.seek(anyKnown, once);
    this.known ??= nowhere;
    return this.known;
  }

  /** The first attempt that delivers wins; nothing when none has in time. A later one still serves the next list. */
  private seek(wish: Wish, { retries, deadline }: Schedule) {
    this.soughtAt = Date.now();
    return new Promise<Place | undefined>((resolve) => {
      const end = (place?: Place) => {
        for (const timer of timers) clearTimeout(timer);
        resolve(place);
      };
      const attempt = () =>
        MapManager.locate(wish).then(
          (place) => {
            if (place.longitude !== undefined) this.known = place;
            end(place);
          },
          (reason) => {
            if (retries.length === 0 || reason === ('refused' satisfies Refused)) end();
          },
        );
      const timers = [...retries.map((delay) => setTimeout(attempt, delay)), setTimeout(() => end(), deadline)];
      void attempt();
    });
  }
}

export const ThreeRetry = new Positions();
