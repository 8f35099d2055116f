import { action, computed, observableRef } from 'mobx';
import type { LayoutChangeEvent } from 'react-native';
import { type Frame, measureOf } from '@/platform/measure';
import { StorageUtil } from '@/platform/StorageUtil';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter, type GuideTarget, GuideType } from '@/shell/base/events';
import { sceneAndTab } from '@/shell/base/navigation';
import { session } from '@/shell/base/session';
import { AuthStateStore, DriverAuthStore } from '@/stores/certification/certification';
import { CarAuthStore } from '@/stores/certification/vehicles';

const STORAGE_KEY = 'guideList';

const nowhere: Frame = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };

interface Guide extends GuideTarget {
  /** The scene and tab that the guide points into. Undefined for the guide to the tabs, which every tab shows. */
  place: string | undefined;
}

/** No guide leads a driver to a certification that he has submitted, or may have, nor a ship owner to a driver's. */
function isOfUse({ guideType }: GuideTarget) {
  const { DriverItem, CarItem } = GuideType;
  const papers = guideType === DriverItem ? DriverAuthStore : guideType === CarItem ? CarAuthStore : undefined;
  if (!papers) return true;
  return AuthStateStore.isShowDriverCar && (!session.isOpen || (papers.isKnown && !papers.isDoAuth));
}

/** The guides that the driver has yet to see. Each points into its own scene or tab, and waits until he is there. */
class Guides {
  @observableRef private accessor waiting: readonly Guide[] = [];

  @computed get uiObject(): GuideTarget | undefined {
    const isHere = ({ place }: Guide) => (place ? place === sceneAndTab() : Actions.currentScene === 'MainScreen');
    return this.waiting.find((guide) => isHere(guide) && isOfUse(guide));
  }

  @computed get isVisible() {
    return this.uiObject !== undefined;
  }

  @action show(target: GuideTarget) {
    // The guide to the tabs comes after a timeout, when the driver may already have opened another page.
    const place = target.guideType === GuideType.ReceivingOrder ? undefined : sceneAndTab();
    this.waiting = [...this.waiting, { ...target, place }];
  }

  /** After the guide to the driver's row comes the one to the vehicle's row. Any other guide ends. */
  @action next() {
    const seen = this.uiObject;
    this.waiting = this.waiting.flatMap((guide) => {
      if (guide !== seen) return guide;
      return guide.guideType === GuideType.DriverItem ? { ...guide, guideType: GuideType.CarItem } : [];
    });
  }

  @action clear() {
    this.waiting = [];
  }
}

export const GuideStore = new Guides();

// A log-out closes the scenes that the guides point at.
session.register({ reset: () => GuideStore.clear() });

/** Sends each guide only once per installation. */
class GuideSender {
  private readonly shown = new Set<string>();

  sendGuideEvent(event: LayoutChangeEvent | undefined, guideType: GuideType) {
    // A tab whose code loads late is first laid out in the background without height, and again when it is opened.
    if (!guideType || this.shown.has(guideType) || event?.nativeEvent.layout.height === 0) return;
    this.shown.add(guideType);
    void this.getGuideSaveValue().then(() => StorageUtil.saveStringData(STORAGE_KEY, [...this.shown].join(',')));
    const measure = event && measureOf(event);
    const send = (frame: Frame) => AppEventEmitter.emit('guide', { ...frame, guideType, measure });
    if (measure) measure(send);
    else send(nowhere);
  }

  /** Adds the guides of earlier runs to those of this one: the list only grows. */
  async getGuideSaveValue() {
    const stored = await StorageUtil.getStringData(STORAGE_KEY).catch(() => '');
    for (const guideType of stored.split(',')) if (guideType) this.shown.add(guideType);
  }
}

export const GuideManager = new GuideSender();
