import { action, observable, observableRef } from 'mobx';
import type { LayoutChangeEvent } from 'react-native';
import { type Frame, measure } from '../../platform/measure';
import { StorageUtil } from '../../platform/StorageUtil';
import { AppEventEmitter, type GuideTarget, GuideType } from './events';

const STORAGE_KEY = 'guideList';

const nowhere: Frame = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };

/** The guide that waits to be shown or is shown. */
class GuideState {
  @observable accessor isVisible = false;
  @observable accessor guideType: GuideType = GuideType.None;
  @observableRef accessor uiObject: GuideTarget = { ...nowhere, guideType: GuideType.None };

  @action show(target: GuideTarget) {
    this.isVisible = true;
    this.guideType = target.guideType;
    this.uiObject = target;
  }
}

export const GuideStore = new GuideState();

/** Sends each guide once for an installation. */
class GuideSender {
  private readonly shown = new Set<string>();

  sendGuideEvent(event: LayoutChangeEvent | undefined, guideType: GuideType) {
    if (!guideType || this.shown.has(guideType)) return;
    this.shown.add(guideType);
    void StorageUtil.saveStringData(STORAGE_KEY, [...this.shown].join(','));
    const send = (frame: Frame) => AppEventEmitter.emit('guide', { ...frame, guideType });
    if (event) measure(event, send);
    else send(nowhere);
  }

  /** Adds the guides of earlier runs to those of this one. */
  async getGuideSaveValue() {
    const stored = await StorageUtil.getStringData(STORAGE_KEY).catch(() => '');
    for (const guideType of stored.split(',')) if (guideType) this.shown.add(guideType);
  }
}

export const GuideManager = new GuideSender();
