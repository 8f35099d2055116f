import { action, observable, observableRef } from 'mobx';
import type { ProcessSetting } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { AuthApi, BillReview } from '@/net/services';
import { StorageUtil } from '@/platform/StorageUtil';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { numberIs } from '@/utils/values';

/** How the operator wants waybills carried out. It knows no waybill: a page has its `OpenWaybill`. */
class TaskProcess {
  @observableRef accessor processSettingList: readonly ProcessSetting[] = [];
  @observable accessor loadingMinImageCount = 0;
  @observable accessor loadingMaxImageCount = 2;
  @observable accessor signMinImageCount = 0;
  @observable accessor signMaxImageCount = 2;
  @observable accessor isSafetyNoticeEnable = false;
  /** The quantity that is loaded or unloaded comes from the weighbridge, not from the driver. */
  @observable accessor isOpenAutoFill = false;
  /** Loading needs a place in the queue. Nothing until the platform has said so. */
  @observable accessor isLoadLineup: boolean | undefined;
  private readonly processLoader = new RecordLoader(
    () => BillReview.getConsignmentService().getProcessSetting(),
    ({ items }) => this.setProcessSettings(items),
    // With an empty list no waybill would have a button.
    { isUsable: (settings) => Array.isArray(settings?.items) },
  );
  private readonly poundRoomLoader = new RecordLoader(
    () => BillReview.getConsignmentService().getPoundRoomSet(),
    action((setting) => {
      this.isOpenAutoFill = setting?.poundRoomSet === '10';
    }),
  );
  private readonly lineupLoader = new RecordLoader(
    () => BillReview.getConsignmentService().getSettingIsLoadLineup(),
    action((isNeeded) => {
      this.isLoadLineup = isNeeded === true;
    }),
  );
  private readonly safetyNoticeLoader = new RecordLoader(
    () => AuthApi.getHelpCenterServerService().getSafetyNoticeStatus(),
    action((status) => {
      this.isSafetyNoticeEnable = numberIs(status, 1);
    }),
  );

  getProcessSetting() {
    void this.processLoader.load();
  }

  /** Loads all settings again that say what the operator wants of a step. It never fails. */
  async renew() {
    this.getPoundRoomSet();
    await Promise.all([this.processLoader.load(), this.getSafetyNoticeStatus(), ServerSettingStore.fetchAllSettings()]);
  }

  getPoundRoomSet() {
    void this.poundRoomLoader.load();
  }

  getLineup() {
    void this.lineupLoader.load();
  }

  getSafetyNoticeStatus() {
    return this.safetyNoticeLoader.load();
  }

  /** Photo bounds that the settings leave out, or that cannot be read, stay as they were. */
  @action setProcessSettings(settings: readonly ProcessSetting[]) {
    this.processSettingList = settings;
    for (const { targetStatus, picMaxNum, requirePic } of settings) {
      if (!/^\s*\d+\s*,\s*\d+\s*$/.test(picMaxNum)) continue;
      const [min = 0, max = 0] = picMaxNum.split(',').map(Number);
      // Photos are required, but their largest number is 0: the operator has never filled it in.
      if (max === 0 && numberIs(requirePic, 1)) continue;
      if (targetStatus === 'onRoad') [this.loadingMinImageCount, this.loadingMaxImageCount] = [min, max];
      if (targetStatus === 'acceptance') [this.signMinImageCount, this.signMaxImageCount] = [min, max];
    }
  }
}

export const TaskProcessStore = new TaskProcess();

session.register({
  open: () => TaskProcessStore.getProcessSetting(),
  // Deletes the nodes' drafts here, since the code of `NodeDraft` may not have been loaded in this run.
  leave: () => void StorageUtil.clearData(StorageKeys.LOAD_DATA),
  configure: () => {
    TaskProcessStore.getPoundRoomSet();
    TaskProcessStore.getLineup();
  },
});
