import type { OperatorNode } from '../../model/api';
import { AuthApi } from '../../net/services';
import { RecordLoader } from '../../shell/base/background';
import { registerFormRoot } from '../../shell/base/formRoots';
import { session } from '../../shell/base/session';

/** Choices that forms offer. */
class PickerData {
  /** The platform itself, then the operators under it. */
  operatorList: OperatorNode[] = [];
  /** The operator of the area in which the driver logs in, otherwise the first. */
  defaultOperatorItem: OperatorNode | undefined;
  private readonly loader = new RecordLoader(
    () => Promise.all([AuthApi.getEnterpriseService().getOperatorList(true), AuthApi.getLoginService().getLoginArea()]),
    ([tree, area]) => {
      const [root] = tree?.nodes ?? [];
      if (root) this.operatorList = [{ ...root, childrens: [] }, ...(root.childrens ?? [])];
      const isOfArea = ({ areaName }: OperatorNode) => areaName && area?.includes(areaName.split('-', 1)[0] ?? '');
      this.defaultOperatorItem = this.operatorList.find(isOfArea) ?? this.operatorList[0];
    },
  );

  getOperatorList() {
    void this.loader.load();
  }
}

export const PickerDataStore = new PickerData();

session.register({ configure: () => PickerDataStore.getOperatorList() });
registerFormRoot('PickerDataStore', PickerDataStore);
