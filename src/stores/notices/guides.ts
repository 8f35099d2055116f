import { action, computed, observableRef } from 'mobx';
import type { LayoutChangeEvent } from 'react-native';
import { type Frame, measureOf } from '@/platform/measure';
import { StorageUtil } from '@/platform/StorageUtil';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter, type GuideTarget, GuideType } from '@/shell/base/events';
import type { SceneKey } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { AuthStateStore } from '@/stores/certification/certification';

const STORAGE_KEY = 'guideList';

const nowhere: Frame = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };

interface Guide extends GuideTarget {
  scene: SceneKey | undefined;
}

/** Nobody is led to a certification that he has, or may have. */
const isOfUse = ({ guideType }: GuideTarget) =>
  (guideType !== GuideType.DriverItem && guideType !== GuideType.CarItem) ||
  !session.isOpen ||
  (AuthStateStore.isKnown && !AuthStateStore.isAuthed);

/** The guides that the driver has yet to see. Each points into its own scene, and waits while another is on top. */
class Guides {
  @observableRef private accessor waiting: readonly Guide[] = [];

  @computed get uiObject(): GuideTarget | undefined {
    return this.waiting.find((guide) => guide.scene === Actions.currentScene && isOfUse(guide));
  }

  @computed get isVisible() {
    return this.uiObject !== undefined;
  }

  @action show(target: GuideTarget) {
    // The guide to the tabs is sent by the clock, whatever has been opened meanwhile.
    const scene = target.guideType === GuideType.ReceivingOrder ? 'MainScreen' : Actions.currentScene;
    this.waiting = [...this.waiting, { ...target, scene }];
  }

  /** The guide to the driver's row goes on with the vehicle's; any other ends. */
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

// What they point at is gone with the driver's scenes.
session.register({ reset: () => GuideStore.clear() });

/** Sends each guide once for an installation. */
class GuideSender {
  private readonly shown = new Set<string>();

  sendGuideEvent(event: LayoutChangeEvent | undefined, guideType: GuideType) {
    if (!guideType || this.shown.has(guideType)) return;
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
