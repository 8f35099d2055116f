import { action, observable } from 'mobx';
import type { AuthFieldSettingGroup } from '@/model/api';
import { BillReview } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';

export type SettingGroups = readonly AuthFieldSettingGroup[];

interface Follower {
  applyDefault(): void;
  refreshData(groups: SettingGroups): void;
}

/**
 * Hears what the operator wants in the certification forms. It comes with the start, so that a form opens complete;
 * `AuthFieldSettingStore` comes with the forms and makes sense of it.
 */
class Feed {
  /** The platform has a template of its own for a vehicle owner's statement. */
  @observable accessor isExistDirverStatement = false;
  /** The last answer, and what was pushed after it. */
  private heard: SettingGroups = [];
  private follower: Follower | undefined;

  private readonly groupsLoader = new RecordLoader(
    () => BillReview.getSettingService().getSettingFields(),
    (answer) => {
      const groups = groupsIn(answer);
      if (groups.length === 0) return;
      this.heard = groups;
      this.startOver();
    },
  );
  private readonly statementsLoader = new RecordLoader(
    () =>
      BillReview.getAgreementService().getAgreementTemps({
        agreementTemplateType: 'driverStatementAgreement',
        isOpen: 'all',
      }),
    action((page) => {
      this.isExistDirverStatement = Number(page?.totalCount) > 0;
    }),
  );

  /** Takes the groups that were pushed; without any it asks the platform. */
  getServerConfig(pushed?: unknown) {
    if (pushed) {
      const groups = groupsIn(pushed);
      this.heard = [...this.heard, ...groups];
      return this.follower?.refreshData(groups);
    }
    void this.statementsLoader.load();
    void this.groupsLoader.load();
  }

  follow(follower: Follower) {
    this.follower = follower;
    this.startOver();
  }

  /** In one step: the default requires nothing, and by itself it would take the photos off an open form. */
  @action private startOver() {
    this.follower?.applyDefault();
    this.follower?.refreshData(this.heard);
  }
}

const isListOf = (list: unknown, isEntry: (entry: Record<string, unknown>) => boolean) =>
  Array.isArray(list) && list.every((entry) => isEntry(Object(entry)));

const areSubgroups = (list: unknown) =>
  isListOf(list, ({ fields }) => isListOf(fields ?? [], ({ name }) => typeof name === 'string'));

/** What has another shape is passed over. */
const groupsIn = (sent: unknown): SettingGroups =>
  Array.isArray(sent)
    ? sent.filter((group) => areSubgroups(group?.items) && areSubgroups(group.itemsCustom ?? []))
    : [];

export const FieldSettingFeed = new Feed();

session.register({ configure: () => FieldSettingFeed.getServerConfig() });
