import { action, observableRef } from 'mobx';
import type { AuthFieldSettingGroup } from '../../model/api';
import { BillReview } from '../../net/services';
import { RecordLoader } from '../../shell/base/background';
import { registerFormRoot } from '../../shell/base/formRoots';
import { session } from '../../shell/base/session';

/** Which fields the operator wants in the certification forms, and whether drivers must declare their vehicle. */
class AuthFieldSettings {
  @observableRef accessor groups: readonly AuthFieldSettingGroup[] = [];
  isExistDirverStatement = false;
  private readonly groupsLoader = new RecordLoader(
    () => BillReview.getSettingService().getSettingFields(),
    (groups) => this.setGroups(groups ?? []),
  );
  private readonly statementsLoader = new RecordLoader(
    () =>
      BillReview.getAgreementService().getAgreementTemps({
        agreementTemplateType: 'driverStatementAgreement',
        isOpen: 'all',
      }),
    (page) => {
      this.isExistDirverStatement = Number(page?.totalCount) > 0;
    },
  );

  getServerConfig() {
    void this.groupsLoader.load();
    void this.statementsLoader.load();
  }

  /** The pattern that a field must meet, by the platform's names of the form and of the field. */
  checkRuleOf(groupName: string, fieldName: string) {
    const fields = this.groups.find(({ name }) => name === groupName)?.items.flatMap((item) => item.fields);
    return fields?.find(({ name }) => name === fieldName)?.checkRule ?? undefined;
  }

  @action private setGroups(groups: readonly AuthFieldSettingGroup[]) {
    this.groups = groups;
  }
}

export const AuthFieldSettingStore = new AuthFieldSettings();

session.register({ configure: () => AuthFieldSettingStore.getServerConfig() });
registerFormRoot('AuthFieldSettingStore', AuthFieldSettingStore);
