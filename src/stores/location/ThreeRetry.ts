import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { consent } from '@/platform/consent';
import { locators, type Refused, type Wish } from '@/platform/position';
import { Actions } from '@/shell/base/Actions';
import { session } from '@/shell/base/session';
import { showPushModal } from '@/shell/modals/pushAlerts';
import { MapManager } from './MapManager';
import { type Place, unknownPlace } from './place';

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
/** For the first list: distances that are roughly right at once are worth more than exact ones later. */
const fromToday: Wish = { ...anyKnown, maxAge: 12 * 3_600_000 };
/** How long a list waits if the phone has no recent position. */
const PATIENCE = 1000;
/** How long lists use a position before a newer one is sought for the next. */
const KNOWN_FOR = 30_000;
/** After this time a truck on the road is elsewhere, and distances from its old position would mislead. */
const MOVED_AFTER = 10 * 60_000;

const outOfPatience = () => new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE));

/**
 * The driver's position. Every request answers exactly once: without a position, and before he has agreed to the privacy
 * notice, with `unknownPlace`.
 */
class Positions {
  private known: Place | undefined;
  /** When a search has found `known`. Until one has, no list waits for a newer position. */
  private foundAt = Number.NaN;
  private soughtAt = 0;
  private newer: Promise<unknown> | undefined;
  private firstSearch: Promise<Place> | undefined;
  private hasExplained = false;

  /** A fresh position, for what is posted. If the driver logs out meanwhile, it fails as `dropped`, as a request does. */
  async notPrecisePositioning(tag: PositionTag = 'other') {
    if (!consent.isGranted) return unknownPlace;
    const place = await session.during(this.seek({ isFresh: true, tag }, once));
    this.explainRoughness();
    return place ?? unknownPlace;
  }

  /**
   * Tries three times. The lists wait for a second only, and a later position serves the next list. A driver who has
   * opened another page meanwhile is not told of a failure.
   */
  async locationRetry() {
    if (!consent.isGranted) return unknownPlace;
    const search = this.seek(fromToday, thrice);
    void search.then((place) => {
      if (!place && Actions.depth === 0)
        Toast.fail(t('appDriverHint:toast.locationErrorRefresh' /* 定位失败，请重新刷新! */));
    });
    return (await Promise.race([search, outOfPatience()])) ?? unknownPlace;
  }

  /** For lists and maps: the last position at once, unless there is none yet, or he may have driven on since. */
  async knownPosition() {
    if (!consent.isGranted) return unknownPlace;
    if (!this.known) {
      this.firstSearch ??= this.locationRetry();
      await this.firstSearch;
    } else {
      if (Math.abs(Date.now() - this.soughtAt) > KNOWN_FOR) this.newer = this.seek(anyKnown, once);
      if (Math.abs(Date.now() - this.foundAt) > MOVED_AFTER) await Promise.race([this.newer, outOfPatience()]);
    }
    this.known ??= unknownPlace;
    return this.known;
  }

  /**
   * If the driver has allowed only a rough position, the platform may refuse him, saying that he is not at the site.
   * This tells him the reason, once in each run.
   */
  private explainRoughness() {
    if (!locators.isRough || this.hasExplained) return;
    this.hasExplained = true;
    showPushModal(t('labels.roughPosition' /* 您只允许了大致位置，系统可能认为您不在现场。请在… */));
  }

  /**
   * The first attempt that finds a position wins; nothing if none does in time. A later one still serves the next list.
   */
  private seek(wish: Wish, { retries, deadline }: Schedule) {
    // This search may give a position that is hours old, so the next list starts a search for a newer one.
    this.soughtAt = wish === fromToday ? 0 : Date.now();
    return new Promise<Place | undefined>((resolve) => {
      const end = (place?: Place) => {
        for (const timer of timers) clearTimeout(timer);
        resolve(place);
      };
      const attempt = () =>
        MapManager.locate(wish).then(
          (place) => {
            if (place.longitude !== undefined) {
              this.known = place;
              this.foundAt = Date.now();
            }
            end(place);
          },
          (reason) => {
            // A driver who has refused to be positioned is not told of a failure, nor advised to try again.
            if (reason === ('refused' satisfies Refused)) end(unknownPlace);
            else if (retries.length === 0) end();
          },
        );
      // The phone may still be asking the driver for permission. What he posts then waits, so that it has his position.
      const giveUp = () => (locators.question ? locators.question.then(startAnew, startAnew) : end());
      const startAnew = () => void timers.push(setTimeout(giveUp, deadline));
      const timers = [...retries.map((delay) => setTimeout(attempt, delay)), setTimeout(giveUp, deadline)];
      void attempt();
    });
  }
}

export const ThreeRetry = new Positions();
