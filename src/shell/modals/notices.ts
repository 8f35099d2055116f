import { action, computed, observable, reaction } from 'mobx';
import { type ModalOptions, ModalOwner, Modals } from 'orvik-app-basic-module';
import { type ComponentType, createElement } from 'react';
import { Keyboard, Platform, TextInput } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import { Actions } from '@/shell/base/Actions';
import type { SceneKey } from '@/shell/base/scenes';

const RETRY_PAUSE = 5000;

/** A browser does not tell of its keyboard. */
const isTyping = () =>
  Platform.OS === 'web' ? Boolean(TextInput.State.currentlyFocusedField()) : Keyboard.isVisible();

/** No code opens a notice: it is shown when `isDue` gives true, and closes when that no longer does. */
export interface Notice {
  name: string;
  /**
   * One of the scene never covers a dialog. One of the driver never covers the login screen, and closes at his log-out.
   */
  belongsTo: 'device' | 'scene' | 'driver';
  isDue: () => boolean;
  /** What screen readers call it. */
  label: TextKey;
  load: () => Promise<ComponentType>;
  position?: ModalOptions['position'];
}

/** Pages to which notices lead. While one of them is on top, no notice is shown. */
const uncovered: readonly (SceneKey | undefined)[] = ['ComAgreement', 'SignNameWebview'];

/** Whether the notices of the whole app may be shown. */
class NoticeGate {
  /** False while the client starts. */
  @observable accessor isCanShowGlobalModal = true;

  @computed get isCanShowModal() {
    return this.isCanShowGlobalModal && !uncovered.includes(Actions.currentScene);
  }

  @action setCanShowGloabalModal(isAllowed: boolean) {
    this.isCanShowGlobalModal = isAllowed;
  }
}

export const GlobalModalStore = new NoticeGate();

/** The first that is due and may be shown now. */
export function currentNotice(notices: readonly Notice[]) {
  if (!GlobalModalStore.isCanShowModal) return undefined;
  const mustWait = {
    device: false,
    // Only the guide itself is app-wide and fills the screen, and it must not wait for itself.
    scene: Modals.inSight.some(({ isAppWide, position }) => !isAppWide || position !== 'full'),
    driver: Actions.currentScene === 'LoginScreen',
  };
  return notices.find(({ isDue, belongsTo }) => isDue() && !mustWait[belongsTo]);
}

/** Keeps the current notice above everything else, until the result is called. */
export function showNotices(notices: readonly Notice[]) {
  const owner = new ModalOwner();
  const unmount = owner.mount();
  let retry: ReturnType<typeof setTimeout> | undefined;

  async function show(notice: Notice | undefined) {
    clearTimeout(retry);
    owner.hide();
    if (!notice) return;
    // A notice can't be closed from outside, so it opens only once its code is there.
    const View = await notice.load().catch(() => undefined);
    if (notice !== currentNotice(notices)) return;
    // The guide covers the whole screen, and what the driver goes on typing would be lost.
    if (!View || (notice.belongsTo === 'scene' && isTyping())) {
      retry = setTimeout(() => show(notice), RETRY_PAUSE);
      return;
    }
    owner.show({
      content: () => createElement(View),
      label: t(notice.label),
      position: notice.position,
      isAppWide: true,
      closesOnBack: false,
      closesOnBackdrop: false,
    });
  }

  const stop = reaction(() => currentNotice(notices), show, { fireImmediately: true });
  return () => {
    stop();
    unmount();
  };
}
