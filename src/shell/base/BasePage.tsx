import { when } from 'mobx';
import { Observer } from 'mobx-react-lite';
import { ErrorBoundary, IsAwayContext, ModalOwner, Toast } from 'orvik-app-basic-module';
import { Component, createContext, type ReactNode } from 'react';
import { onBackKey } from '@/platform/backKey';
import { PageFiles } from '@/shell/files/PageFiles';
import { type PemoModalConfig, pemoModal } from '@/shell/modals/PemoModal';
import { Actions } from './Actions';
import type { AppEventName } from './events';
import { type PagePlace, PagePlaceContext } from './PagePlace';
import { watchForReload } from './reloads';
import type { SceneKey } from './scenes';

/** Tells a widget whether its page is still open. For a widget outside of any page it is always true. */
export const PageOpenContext = createContext((): boolean => true);

/** The files of the page around a widget. The page's buttons wait until these have their ids. */
export const PageFilesContext = createContext(new PageFiles());

/** The `onBack` of the page around it, for the page's title bar. */
export const PageBackContext = createContext<BasePage['onBack']>(undefined);

/** What every screen is made of: it supplies `renderView` and fills in the steps that it needs. */
export abstract class BasePage<Props = object> extends Component<Props> {
  static override contextType = PagePlaceContext;

  isUnmount = false;
  /**
   * For a page that the driver leaves in a special way, or not at all: called by the title bar's arrow and the back
   * key. iOS's swipe is then off.
   */
  readonly onBack?: () => void;
  protected readonly files = new PageFiles();
  /**
   * While another scene covers the page, its dialog is hidden, too: the driver would take it for a part of that scene.
   */
  private readonly isAway = () => !this.isVisible;
  private readonly modal = new ModalOwner(this.isAway);
  private endings: (() => void)[] = [];

  abstract renderView(): ReactNode;

  /** Once, after the first drawing. */
  initData() {}

  /** Once, after `initData`. */
  fetchData() {}

  /** Once, when the page has gone, whichever way that was: arrow, back key, swipe, or a move of the client. */
  clearData() {}

  /** The page has one dialog at a time; it goes with the page. */
  readonly showModal = (config: PemoModalConfig) => this.modal.show(pemoModal(config));

  readonly hideModal = this.modal.hide;

  /**
   * Closes this page's scene, wherever the driver is by now; does nothing when it has gone. With `downTo`, the scenes
   * between that lower scene and this page close, too. What a push or a link has opened above stays.
   */
  readonly close = (downTo?: SceneKey) => {
    if (!this.isUnmount) this.place.close(downTo);
  };

  readonly isOpen = () => !this.isUnmount;

  /** No other scene and no other tab hides the page. Whoever observes it hears of a change. */
  get isVisible() {
    return !this.isUnmount && this.place.isVisible;
  }

  /**
   * For the step that follows an answer, such as opening the next page. If a push or a link has led the driver to
   * another page meanwhile, the step waits until he is back on this one.
   */
  readonly onceVisible = (step: () => void) => this.disposeOnUnmount(when(() => this.isVisible, step));

  /** Reloads after any of these events: once for a burst, and not until the page is visible. */
  protected reloadOn(events: readonly AppEventName[], reload: () => void) {
    this.disposeOnUnmount(watchForReload(this.place, events, reload));
  }

  /** For what the page has begun and must end: timers, listeners, reactions. */
  protected disposeOnUnmount(...endings: (() => void)[]) {
    this.endings.push(...endings);
  }

  override componentDidMount() {
    this.isUnmount = false;
    this.disposeOnUnmount(this.modal.mount());
    if (this.onBack) this.takeWayBack(this.onBack);
    this.initData();
    this.fetchData();
  }

  override componentWillUnmount() {
    this.isUnmount = true;
    for (const end of this.endings.splice(0)) end();
    for (const upload of this.files.uploads) upload.stop();
    this.clearData();
  }

  override render() {
    const view = <Observer>{() => this.renderView()}</Observer>;
    return (
      <ErrorBoundary pressEvent={Actions.goHome}>
        <PageOpenContext value={this.isOpen}>
          <PageFilesContext value={this.files}>
            <IsAwayContext value={this.isAway}>
              {this.onBack ? <PageBackContext value={this.onBack}>{view}</PageBackContext> : view}
            </IsAwayContext>
          </PageFilesContext>
        </PageOpenContext>
      </ErrorBoundary>
    );
  }

  protected get place() {
    return this.context as PagePlace;
  }

  private takeWayBack(onBack: () => void) {
    this.place.allowBackSwipe(false);
    const goBack = () => {
      if (!this.isVisible) return false;
      Toast.hideMessages();
      onBack();
      return true;
    };
    this.disposeOnUnmount(onBackKey(goBack));
  }
}
