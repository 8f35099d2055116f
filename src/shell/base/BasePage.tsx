import { Observer } from 'mobx-react-lite';
import { ErrorBoundary, ModalOwner } from 'orvik-app-basic-module';
import { Component, createContext, type ReactNode } from 'react';
import type { Uploads } from '../files/Uploads';
import { type PemoModalConfig, pemoModal } from '../modals/PemoModal';
import { Actions } from './Actions';

/** Tells a widget whether its page is still there. What stands on no page is always heard. */
export const IsPageOpen = createContext((): boolean => true);

/** The uploads of the widgets on a page, for whose ids its buttons wait. */
export const PageUploads = createContext(new Set<Uploads>());

/** What every screen is made of: it supplies `renderView` and fills in the steps that it needs. */
export abstract class BasePage<Props = object> extends Component<Props> {
  isUnmount = false;
  private readonly modal = new ModalOwner();
  private readonly uploads = new Set<Uploads>();
  private unmountModal = () => {};

  abstract renderView(): ReactNode;

  /** Once, after the first drawing. */
  initData() {}

  /** Once, after `initData`. */
  fetchData() {}

  /** Once, when the page has gone. */
  clearData() {}

  /** The page has one dialog at a time; it goes with the page. */
  readonly showModal = (config: PemoModalConfig) => this.modal.show(pemoModal(config));

  readonly hideModal = this.modal.hide;

  readonly onBack = () => Actions.pop();

  readonly isOpen = () => !this.isUnmount;

  /** What the request gives, while the page is open: later it fails with an empty message. */
  async fetchSignal<Result>(request: () => Promise<Result>): Promise<Result> {
    if (this.isUnmount) throw undefined;
    const result = await request();
    if (this.isUnmount) throw new Error('');
    return result;
  }

  override componentDidMount() {
    this.isUnmount = false;
    this.unmountModal = this.modal.mount();
    this.initData();
    this.fetchData();
  }

  override componentWillUnmount() {
    this.isUnmount = true;
    this.unmountModal();
    this.clearData();
  }

  override render() {
    return (
      <ErrorBoundary pressEvent={() => Actions.replace('MainScreen')}>
        <IsPageOpen value={this.isOpen}>
          <PageUploads value={this.uploads}>
            <Observer>{() => this.renderView()}</Observer>
          </PageUploads>
        </IsPageOpen>
      </ErrorBoundary>
    );
  }
}
