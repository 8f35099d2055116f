import { action, observableRef } from 'mobx';
import type { ConsignmentDetail, ProcessSetting } from '../../model/api';
import { BillReview } from '../../net/services';
import { RecordLoader } from '../../shell/base/background';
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
  private readonly processLoader = new RecordLoader(
    () => BillReview.getConsignmentService().getProcessSetting(),
    (settings) => {
      if (settings) this.processSettingList = settings.items ?? [];
    },
  );
  private readonly poundRoomLoader = new RecordLoader(
    () => BillReview.getConsignmentService().getPoundRoomSet(),
    (setting) => {
      this.isOpenAutoFill = setting?.poundRoomSet === '10';
    },
  );
  private readonly lineupLoader = new RecordLoader(
    () => BillReview.getConsignmentService().getSettingIsLoadLineup(),
    (isNeeded) => {
      this.isLoadLineup = isNeeded === true;
    },
  );

  @action setData(waybill: Partial<ConsignmentDetail>) {
    this.dataSource = waybill;
  }

  getProcessSetting() {
    void this.processLoader.load();
  }

  getPoundRoomSet() {
    void this.poundRoomLoader.load();
  }

  getLineup() {
    void this.lineupLoader.load();
  }
}

export const TaskProcessStore = new TaskProcess();

session.register({
  open: () => TaskProcessStore.getProcessSetting(),
  reset: () => TaskProcessStore.setData({}),
  configure: () => {
    TaskProcessStore.getPoundRoomSet();
    TaskProcessStore.getLineup();
  },
});
