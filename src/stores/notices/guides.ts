import { action, computed, observableRef } from 'mobx';
import type { LayoutChangeEvent } from 'react-native';
import { type Frame, measureOf } from '@/platform/measure';
import { StorageUtil } from '@/platform/StorageUtil';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter, type GuideTarget, GuideType } from '@/shell/base/events';
import { session } from '@/shell/base/session';
import { whereabouts } from '@/shell/base/whereabouts';
import { AuthStateStore, DriverAuthStore } from '@/stores/certification/certification';
import { CarAuthStore } from '@/stores/certification/vehicles';

const STORAGE_KEY = 'guideList';

const nowhere: Frame = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };

interface Guide extends GuideTarget {
  /** The scene and tab that it points into; none for the guide to the tabs, which all tabs show. */
  place: string | undefined;
}

/** A driver is led to his own certification, and once that is handed in, to his vehicle's. A ship owner is not. */
function isOfUse({ guideType }: GuideTarget) {
  if (guideType === GuideType.DriverItem) return !session.isOpen || isMissing(DriverAuthStore);
  return guideType !== GuideType.CarItem || (DriverAuthStore.isUnderWay && isMissing(CarAuthStore));
}

const isMissing = ({ isKnown, isDoAuth }: Pick<typeof CarAuthStore, 'isKnown' | 'isDoAuth'>) =>
  AuthStateStore.isShowDriverCar && isKnown && !isDoAuth;

/** The guides that the driver has yet to see. Each points into its own scene or tab, and waits until he is there. */
class Guides {
  @observableRef private accessor waiting: readonly Guide[] = [];

  @computed get uiObject(): GuideTarget | undefined {
    const isHere = ({ place }: Guide) => (place ? place === whereabouts() : Actions.currentScene === 'MainScreen');
    return this.waiting.find((guide) => isHere(guide) && isOfUse(guide));
  }

  @computed get isVisible() {
    return this.uiObject !== undefined;
  }

  @action show(target: GuideTarget) {
    // What it points at is laid out anew whenever it changes its size.
    if (this.waiting.some(({ guideType }) => guideType === target.guideType)) return;
    // The guide to the tabs is sent by the clock, whatever has been opened meanwhile.
    const place = target.guideType === GuideType.ReceivingOrder ? undefined : whereabouts();
    this.waiting = [...this.waiting, { ...target, place }];
  }

  @action next() {
    const seen = this.uiObject;
    if (seen) GuideManager.noteSeen(seen.guideType);
    this.waiting = this.waiting.filter((guide) => guide !== seen);
  }

  @action clear() {
    this.waiting = [];
  }
}

export const GuideStore = new Guides();

// What they point at is gone with the driver's scenes.
session.register({ reset: () => GuideStore.clear() });

/** Sends each guide until the driver has seen it. */
class GuideSender {
  private readonly seen = new Set<string>();

  sendGuideEvent(event: LayoutChangeEvent | undefined, guideType: GuideType) {
    // A tab whose code comes late is first drawn behind another one, and laid out again when he turns to it.
    if (event?.nativeEvent.layout.height === 0) return;
    if (!guideType || this.seen.has(guideType)) return;
    const measure = event && measureOf(event);
    const send = (frame: Frame) => AppEventEmitter.emit('guide', { ...frame, guideType, measure });
    if (measure) measure(send);
    else send(nowhere);
  }

  /** For a guide that the driver has seen, or needs no more. */
  noteSeen(guideType: GuideType) {
    if (this.seen.has(guideType)) return;
    this.seen.add(guideType);
    void this.getGuideSaveValue().then(() => StorageUtil.saveStringData(STORAGE_KEY, [...this.seen].join(',')));
  }

  /** Adds the guides of earlier runs to those of this one: the list only grows. */
  async getGuideSaveValue() {
    const stored = await StorageUtil.getStringData(STORAGE_KEY).catch(() => '');
    for (const guideType of stored.split(',')) if (guideType) this.seen.add(guideType);
  }
}

export const GuideManager = new GuideSender();
