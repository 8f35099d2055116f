import { action, observable } from 'mobx';
import type { ReactNode } from 'react';
import { homeTitleBar } from '@/components/homeTitleBar';
import { TabPage } from '@/components/TabPage';
import { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import AcceptPage from './lists/AcceptPage';
import BillingAgentPage from './lists/BillingAgentPage';
import HaveFinishedPage from './lists/HaveFinishedPage';
import TobeReimbursed from './lists/TobeReimbursed';
import { acceptedList, claimList, finishedList, invoiceList, offeredLists, type TaskListKey } from './lists/taskLists';

/** The tab of the driver's waybills. */
export default class TaskPage extends BasePage {
  @observable private accessor selectedTab: TaskListKey = 'AcceptPage';

  /** Created once. Otherwise a change of tab, or of the red dot, would draw a list anew. */
  private readonly contents: Record<TaskListKey, ReactNode> = {
    AcceptPage: <AcceptPage list={acceptedList()} badgePlace={this} />,
    HaveFinishedPage: <HaveFinishedPage list={finishedList()} />,
    BillingAgentPage: <BillingAgentPage list={invoiceList()} isShowSearch={false} />,
    TobeReimbursed: <TobeReimbursed list={claimList()} />,
  };

  override initData() {
    this.disposeOnUnmount(AppEventEmitter.addListener('checkTab', () => this.show('AcceptPage')).remove);
  }

  private readonly select = (key: TaskListKey) => {
    if (key === 'HaveFinishedPage') AppEventEmitter.emit('RefreshHaveFinishedPage');
    else AppEventEmitter.emit('TaskPageTab', key);
    this.show(key);
  };

  @action private show(key: TaskListKey) {
    this.selectedTab = key;
  }

  override renderView() {
    const routes = offeredLists().map((list) => ({ ...list, content: this.contents[list.key] }));
    return <TabPage titleBar={homeTitleBar()} routes={routes} selected={this.selectedTab} onSelect={this.select} />;
  }
}
