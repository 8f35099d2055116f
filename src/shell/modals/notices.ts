import { action, computed, observable, observableRef } from 'mobx';
import type { ComponentType } from 'react';

/** The app-wide notices in the order in which they are shown: one at a time, the first that is due. */
const order = ['privacy'] as const;

export interface Notice {
  name: (typeof order)[number];
  isDue: () => boolean;
  View: ComponentType;
}

/** Nobody opens a notice: a store says when it is due, and it closes when it is due no longer. */
class NoticeBoard {
  /** False while the client starts and while a page must not be covered. */
  @observable accessor isCanShowGlobalModal = true;
  @observableRef private accessor notices: readonly Notice[] = [];

  @computed get current() {
    return this.isCanShowGlobalModal ? this.notices.find((notice) => notice.isDue()) : undefined;
  }

  @action register(notice: Notice) {
    const sorted = [...this.notices, notice];
    this.notices = sorted.sort((one, other) => order.indexOf(one.name) - order.indexOf(other.name));
  }

  @action setCanShowGloabalModal(isAllowed: boolean) {
    this.isCanShowGlobalModal = isAllowed;
  }
}

export const GlobalModalStore = new NoticeBoard();
