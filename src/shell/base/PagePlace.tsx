import { observable, runInAction } from 'mobx';
import { createContext, type ReactNode, use, useLayoutEffect, useState } from 'react';
import { Actions } from './Actions';
import type { SceneKey } from './scenes';

/** Where a page or a widget stands. */
export interface PagePlace {
  /** The page's scene is on top, and each tab around the page is the selected one. Whoever observes it hears of a change. */
  readonly isVisible: boolean;
  /**
   * Closes its scene, if that is still open. With `downTo`, the scenes between that lower one and its own close, too.
   */
  close(downTo?: SceneKey): void;
  /** Whether the driver can leave its scene by iOS's swipe from the edge. */
  allowBackSwipe(isAllowed: boolean): void;
}

/** The default is for a dialog, which stands above all scenes. */
export const PagePlaceContext = createContext<PagePlace>({ isVisible: true, close: Actions.pop, allowBackSwipe() {} });

interface ScenePlaceProps extends Pick<PagePlace, 'allowBackSwipe'> {
  /** Tells it from other scenes with the same key. */
  id: string;
  children: ReactNode;
}

export function ScenePlace({ id, allowBackSwipe, children }: ScenePlaceProps) {
  const [place] = useState<PagePlace>(() => ({
    get isVisible() {
      return Actions.currentId === id;
    },
    close: (downTo) => Actions.close(id, downTo),
    allowBackSwipe,
  }));
  return <PagePlaceContext value={place}>{children}</PagePlaceContext>;
}

/** Around a tab that stays drawn while another is selected. A change draws nothing anew but what observes it. */
export function TabPlace({ isVisible, children }: { isVisible: boolean; children: ReactNode }) {
  const around = use(PagePlaceContext);
  const [isSelected] = useState(() => observable.box(isVisible));
  const [place] = useState(() => ({
    get isVisible() {
      return isSelected.get() && around.isVisible;
    },
    close: around.close,
    allowBackSwipe: around.allowBackSwipe,
  }));
  useLayoutEffect(() => runInAction(() => isSelected.set(isVisible)), [isSelected, isVisible]);
  return <PagePlaceContext value={place}>{children}</PagePlaceContext>;
}
