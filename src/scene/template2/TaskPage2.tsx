import { t } from '@/i18n/I18nManager';
import AcceptPage from '@/scene/task/lists/AcceptPage';
import BillingAgentPage from '@/scene/task/lists/BillingAgentPage';
import HaveFinishedPage from '@/scene/task/lists/HaveFinishedPage';
import TobeReimbursed from '@/scene/task/lists/TobeReimbursed';
import {
  acceptedList,
  claimList,
  finishedList,
  invoiceList,
  offeredLists,
  type TaskListKey,
} from '@/scene/task/lists/taskLists';
import { AppEventEmitter } from '@/shell/base/events';
import { ListsPage, listView } from './ListsPage';

/** The tab of the driver's waybills. */
export default class TaskPage2 extends ListsPage<TaskListKey> {
  protected readonly title = t('task.tas_393' /* 任务列表 */);
  protected readonly offeredLists = offeredLists;
  protected readonly createView = {
    AcceptPage: listView(acceptedList, (list) => <AcceptPage list={list} isShowSearch={false} />),
    HaveFinishedPage: listView(finishedList, (list) => <HaveFinishedPage list={list} isShowSearch={false} />),
    BillingAgentPage: listView(invoiceList, (list) => <BillingAgentPage list={list} isShowSearch={false} />),
    TobeReimbursed: listView(claimList, (list) => <TobeReimbursed list={list} isShowSearch={false} />),
  };

  protected firstList(): TaskListKey {
    return 'AcceptPage';
  }

  override initData() {
    this.disposeOnUnmount(AppEventEmitter.addListener('checkTab', () => this.show('AcceptPage')).remove);
  }
}
