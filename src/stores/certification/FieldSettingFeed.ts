import { action, observable } from 'mobx';
import type { AuthFieldSettingGroup } from '../../model/api';
import { BillReview } from '../../net/services';
import { RecordLoader } from '../../shell/base/background';
import { session } from '../../shell/base/session';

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
      if (groups.length > 0) this.heard = groups;
      this.follower?.refreshData(this.heard);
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
  async getServerConfig(pushed?: unknown) {
    if (pushed) {
      const groups = groupsIn(pushed);
      this.heard = [...this.heard, ...groups];
      return this.follower?.refreshData(groups);
    }
    this.follower?.applyDefault();
    void this.statementsLoader.load();
    // The default requires nothing: left in force, it would take the photos off the forms.
    if (!(await this.groupsLoader.load())) this.follower?.refreshData(this.heard);
  }

  follow(follower: Follower) {
    this.follower = follower;
    follower.applyDefault();
    follower.refreshData(this.heard);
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

session.register({ configure: () => void FieldSettingFeed.getServerConfig() });
