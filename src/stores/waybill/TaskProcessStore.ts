import { action, observableRef } from 'mobx';
import type { ConsignmentDetail, ProcessSetting } from '../../model/api';
import { BillReview } from '../../net/services';
import { inBackground } from '../../shell/base/background';
import { session } from '../../shell/base/session';

/** How the operator wants waybills carried out. */
class TaskProcess {
  /** The waybill in hand; an empty record until there is one. */
  @observableRef accessor dataSource: Partial<ConsignmentDetail> = {};
  processSettingList: ProcessSetting[] = [];
  /** The weighing room's figures fill in the sheets. */
  isOpenAutoFill = false;
  /** Loading needs a place in the queue. */
  isLoadLineup = false;

  @action setData(waybill: Partial<ConsignmentDetail>) {
    this.dataSource = waybill;
  }

  getProcessSetting() {
    inBackground(BillReview.getConsignmentService().getProcessSetting(), (settings) => {
      if (settings) this.processSettingList = settings.items ?? [];
    });
  }

  getPoundRoomSet() {
    inBackground(BillReview.getConsignmentService().getPoundRoomSet(), (setting) => {
      this.isOpenAutoFill = setting?.poundRoomSet === '10';
    });
  }

  getLineup() {
    inBackground(BillReview.getConsignmentService().getSettingIsLoadLineup(), (isNeeded) => {
      this.isLoadLineup = isNeeded === true;
    });
  }
}

export const TaskProcessStore = new TaskProcess();

session.register({
  load: () => TaskProcessStore.getProcessSetting(),
  reset: () => TaskProcessStore.setData({}),
  configure: () => {
    TaskProcessStore.getPoundRoomSet();
    TaskProcessStore.getLineup();
  },
});
