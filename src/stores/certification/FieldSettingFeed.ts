import { action, observable } from 'mobx';
import type { AuthFieldSettingGroup } from '@/model/api';
import { BillReview } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { takeFieldSettings } from './AuthFieldSettingStore';

/** Loads what the operator wants in the certification forms. Does so at the start, so that a form opens complete. */
class Feed {
  /** The platform has a template of its own for a vehicle owner's statement. */
  @observable accessor isExistDirverStatement = false;
  private readonly groupsLoader = new RecordLoader(
    () => BillReview.getSettingService().getSettingFields(),
    (answer) => {
      const groups = groupsIn(answer);
      if (groups.length > 0) takeFieldSettings(groups, { isWhole: true });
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
    if (pushed) return takeFieldSettings(groupsIn(pushed));
    void this.statementsLoader.load();
    void this.groupsLoader.load();
  }
}

const isListOf = (list: unknown, isEntry: (entry: Record<string, unknown>) => boolean) =>
  Array.isArray(list) && list.every((entry) => isEntry(Object(entry)));

const areSubgroups = (list: unknown) =>
  isListOf(list, ({ fields }) => isListOf(fields ?? [], ({ name }) => typeof name === 'string'));

/** Leaves out groups of an unexpected shape. */
const groupsIn = (sent: unknown): readonly AuthFieldSettingGroup[] =>
  Array.isArray(sent)
    ? sent.filter((group) => areSubgroups(group?.items) && areSubgroups(group.itemsCustom ?? []))
    : [];

export const FieldSettingFeed = new Feed();

session.register({ configure: () => FieldSettingFeed.getServerConfig() });
